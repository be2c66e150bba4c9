/*
 * Checks that the address field splits off a memo that was entered together with the address,
 * whether the text arrives in one piece or as single letters.
 */
import { mount } from '@vue/test-utils'
import { beforeEach, expect, test } from 'vitest'
import { setDictionary } from '../texts/translate'
import { webTexts } from '../texts/web'
import AddressField from './AddressField.vue'

const ledgerAddress = 'rEb8TK3gBgk5auZkwc6sHnwrGVJH8DuaLh'
beforeEach(() => setDictionary(() => webTexts('en')))

test.each([
  ['pasted', [`${ledgerAddress}:104`]],
  ['typed letter by letter', [...`${ledgerAddress}:104`]],
])('separates address and memo when %s together', async (_, pieces) => {
  const view = mount(AddressField, { props: { modelValue: '' } })
  const field = view.get('textarea')
  // Setting the value fires no event by itself, so each piece is followed by the input event that
  // a browser would send.
  for (const data of pieces) {
    field.element.value += data
    field.element.dispatchEvent(new InputEvent('input', { data }))
  }
  await field.trigger('blur')
  expect(field.element.value).toBe(ledgerAddress)
  // Typing may emit half-finished values, so just the last one counts.
  expect(view.emitted('update:modelValue')?.at(-1)).toEqual([ledgerAddress])
  expect(view.emitted('memo')?.at(-1)).toEqual(['104'])
})
