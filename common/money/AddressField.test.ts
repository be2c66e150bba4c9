import { mount } from '@vue/test-utils'
import { beforeEach, expect, test } from 'vitest'
import { setDictionary } from '../texts/translate'
import { webTexts } from '../texts/web'
import AddressField from './AddressField.vue'

const ledger = 'rEb8TK3gBgk5auZkwc6sHnwrGVJH8DuaLh'
beforeEach(() => setDictionary(() => webTexts('en')))

test.each([
  ['pasted', [`${ledger}:104`]],
  ['typed letter by letter', [...`${ledger}:104`]],
])('an address that is %s with its memo stays whole, and so does the memo', async (_, pieces) => {
  const view = mount(AddressField, { props: { modelValue: '' } })
  const field = view.get('textarea')
  for (const data of pieces) {
    field.element.value += data
    field.element.dispatchEvent(new InputEvent('input', { data }))
  }
  await field.trigger('blur')
  expect(field.element.value).toBe(ledger)
  expect(view.emitted('update:modelValue')?.at(-1)).toEqual([ledger])
  expect(view.emitted('memo')?.at(-1)).toEqual(['104'])
})
