import { mount } from '@vue/test-utils'
import { expect, test } from 'vitest'
import { testRuntime } from '../runtime/testing'
import type { Channel } from './channels'
import VerificationSheet from './VerificationSheet.vue'

function open(wanted: Channel[][]) {
  testRuntime({ pasteText: async () => '444 444' })
  return mount(VerificationSheet, {
    props: {
      show: true,
      wanted,
      names: { mail: 'a***@example.com' },
      sendCode: async () => ({ code: 0 }),
    },
  })
}

test('nobody confirms anything without a code', async () => {
  const sheet = open([])
  await sheet.get('form').trigger('submit')
  expect(sheet.emitted('confirm')).toBeUndefined()
})

test('only the codes of the chosen channels are handed over', async () => {
  const sheet = open([['mail'], ['phone', 'google']])
  const type = (place: number, code: string) => sheet.findAll('input')[place]?.setValue(code)
  await type(0, '111111')
  await sheet.get('form').trigger('submit')
  expect(sheet.emitted('confirm')).toBeUndefined()

  await type(1, '222222')
  await sheet.get('.other').trigger('click')
  await type(1, '333 333')
  await sheet.get('form').trigger('submit')
  expect(sheet.emitted('confirm')).toEqual([[{ mail: '111111', google: '333333' }]])
  expect(sheet.emitted('prefer')).toEqual([['google']])
})

test('two codes are asked for, each from the channel that the member likes best', async () => {
  const sheet = open([['mail'], ['google', 'phone']])
  const codes = () => sheet.findAll('input')
  await codes()[0]?.setValue('111 111')
  await codes()[1]?.setValue('222222')
  await sheet.get('.other').trigger('click')
  expect(codes()[1]?.element.value).toBe('') // it was another channel's
  await sheet.get('form').trigger('submit')
  expect(sheet.emitted('confirm')).toBeUndefined()

  await codes()[1]?.setValue('333333')
  await sheet.get('form').trigger('submit')
  expect(sheet.emitted('confirm')).toEqual([[{ mail: '111111', phone: '333333' }]])

  await sheet.setProps({ show: false })
  await sheet.setProps({ show: true })
  expect(codes().map(({ element }) => element.value)).toEqual(['', ''])
})

test('the code of an authenticator can be pasted', async () => {
  const sheet = open([['google']])
  await sheet.get('.tool').trigger('click')
  await sheet.get('form').trigger('submit')
  expect(sheet.emitted('confirm')).toEqual([[{ google: '444444' }]])
})
