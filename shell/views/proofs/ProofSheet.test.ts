/*
 * Tests which codes the sheet hands over when its form is submitted. Each inner list of `wanted`
 * asks for one code, and its entries are the channels that the user can choose from.
 */
import type { Channel } from '@common/proofs/channels'
import { mount } from '@vue/test-utils'
import { beforeEach, expect, test } from 'vitest'
import { restore } from '../../session/restore'
import { testShell } from '../../testing'
import ProofSheet from './ProofSheet.vue'

beforeEach(async () => {
  testShell({ stored: { quon_lang_code: 'en_US' } })
  await restore()
})

const open = (wanted: Channel[][]) =>
  mount(ProofSheet, {
    props: { show: true, title: 'Confirm', wanted, names: {}, sendCode: async () => ({ code: 0 }) },
  })

test('nobody confirms anything without a code', async () => {
  // With nothing wanted no code is missing, yet submitting must not confirm.
  const sheet = open([])
  await sheet.get('form').trigger('submit')
  expect(sheet.emitted('confirm')).toBeUndefined()
})

test('only the codes of the chosen channels are handed over', async () => {
  const sheet = open([['mail'], ['phone', 'google']])
  const type = (place: number, code: string) => sheet.findAll('input')[place]?.setValue(code)
  await type(0, '111111')
  await sheet.get('form').trigger('submit')
  // The second list still lacks its code.
  expect(sheet.emitted('confirm')).toBeUndefined()

  await type(1, '222222')
  await sheet.get('.other').trigger('click')
  await type(1, '333 333')
  await sheet.get('form').trigger('submit')
  // After the switch to `google`, the 222222 typed before it is not handed over, and the new code
  // has lost its space.
  expect(sheet.emitted('confirm')).toEqual([[{ mail: '111111', google: '333333' }]])
  expect(sheet.emitted('prefer')).toEqual([['google']])
})
