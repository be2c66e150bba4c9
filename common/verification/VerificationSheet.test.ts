/*
 * Mounts `VerificationSheet` and fills it in as a user would, then reads the events it emits. Each
 * entry of `requiredCodes` stands for one code, and lists the channels that it may come from.
 */
import { mount } from '@vue/test-utils'
import { expect, test } from 'vitest'
import { testRuntime } from '../runtime/testing'
import type { Channel } from './channels'
import VerificationSheet from './VerificationSheet.vue'

function openSheet(requiredCodes: Channel[][]) {
  // The clipboard holds a code in two groups, which has to arrive as `444444`.
  testRuntime({ pasteText: async () => '444 444' })
  return mount(VerificationSheet, {
    props: {
      show: true,
      requiredCodes,
      names: { mail: 'a***@example.com' },
      sendCode: async () => ({ code: 0 }),
    },
  })
}

test('confirms nothing without a code', async () => {
  const sheet = openSheet([])
  await sheet.get('form').trigger('submit')
  expect(sheet.emitted('confirm')).toBeUndefined()
})

test('emits only the codes of the chosen channels', async () => {
  const sheet = openSheet([['mail'], ['phone', 'google']])
  // Inputs are looked up anew for each text, as the sheet may render others after a switch. If
  // there is none, nothing is typed, and the later expectations fail.
  const type = (index: number, code: string) => sheet.findAll('input')[index]?.setValue(code)
  await type(0, '111111')
  await sheet.get('form').trigger('submit')
  // The second code is still missing, so nothing may be confirmed.
  expect(sheet.emitted('confirm')).toBeUndefined()

  await type(1, '222222')
  // Switches the second code from phone to authenticator. `222222` was typed for the phone, so it
  // must not be among the confirmed codes.
  await sheet.get('.other').trigger('click')
  await type(1, '333 333')
  await sheet.get('form').trigger('submit')
  expect(sheet.emitted('confirm')).toEqual([[{ mail: '111111', google: '333333' }]])
  expect(sheet.emitted('prefer')).toEqual([['google']])
})

test('keeps the chosen channels, but no codes, for the next opening', async () => {
  const sheet = openSheet([['mail'], ['google', 'phone']])
  const codes = () => sheet.findAll('input')
  await codes()[0]?.setValue('111 111')
  await codes()[1]?.setValue('222222')
  await sheet.get('.other').trigger('click')
  expect(codes()[1]?.element.value).toBe('') // the code was for another channel
  await sheet.get('form').trigger('submit')
  expect(sheet.emitted('confirm')).toBeUndefined()

  await codes()[1]?.setValue('333333')
  await sheet.get('form').trigger('submit')
  // The code by mail was typed before the switch and has outlived it. Only the switched field had
  // to be filled in again.
  expect(sheet.emitted('confirm')).toEqual([[{ mail: '111111', phone: '333333' }]])

  // Closing and reopening the same sheet keeps its state, so the codes have to be emptied
  // explicitly.
  await sheet.setProps({ show: false })
  await sheet.setProps({ show: true })
  expect(codes().map(({ element }) => element.value)).toEqual(['', ''])
})

test('pastes the code of an authenticator', async () => {
  const sheet = openSheet([['google']])
  await sheet.get('.tool').trigger('click')
  await sheet.get('form').trigger('submit')
  expect(sheet.emitted('confirm')).toEqual([[{ google: '444444' }]])
})
