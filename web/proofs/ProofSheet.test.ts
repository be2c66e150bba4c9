/*
 * Mounts the sheet with two groups of channels, where the second offers a choice, and follows the
 * codes from typing to the `confirm` event.
 */
import { mount } from '@vue/test-utils'
import { expect, test } from 'vitest'
import { testPage } from '../testing'
import ProofSheet from './ProofSheet.vue'

test('two codes are asked for, each from the channel that the member likes best', async () => {
  testPage()
  const sheet = mount(ProofSheet, {
    props: {
      show: true,
      wanted: [['mail'], ['google', 'phone']],
      names: { mail: 'a***@example.com' },
      sendCode: async () => ({ code: 0 }),
    },
  })
  const codes = () => sheet.findAll('input')
  await codes()[0]?.setValue('111 111')
  await codes()[1]?.setValue('222222')
  // Switches the second field from google to phone.
  await sheet.get('.other').trigger('click')
  expect(codes()[1]?.element.value).toBe('') // it was another channel's
  await sheet.get('form').trigger('submit')
  // One of the two codes is missing now, so submitting must emit nothing.
  expect(sheet.emitted('confirm')).toBeUndefined()

  await codes()[1]?.setValue('333333')
  await sheet.get('form').trigger('submit')
  // The space typed in the first code is gone, and the second stands under the channel in use at
  // the end.
  expect(sheet.emitted('confirm')).toEqual([[{ mail: '111111', phone: '333333' }]])

  await sheet.setProps({ show: false })
  await sheet.setProps({ show: true })
  expect(codes().map(({ element }) => element.value)).toEqual(['', ''])
})
