import { mount } from '@vue/test-utils'
import { expect, test } from 'vitest'
import NumberField from './NumberField.vue'

test.each([
  ['12.345', { decimals: 2 }, '12.34'],
  ['0,5', { decimals: 2 }, '0.5'],
  ['1,250.5', { decimals: 2 }, '1250.5'],
  ['000', { decimals: 2 }, '0'],
  ['12.7', { decimals: 0 }, '12'],
  ['0.', { decimals: 2 }, '0.'],
  ['31', { decimals: 2, max: '30.5' }, '30.5'],
  ['', { decimals: 0 }, ''],
])('of a pasted "%s" a field with %o keeps "%s"', async (typed, limits, kept) => {
  const field = mount(NumberField, { props: { modelValue: '7', label: 'Amount', ...limits } })
  await field.get('input').setValue(typed)
  expect(field.emitted('update:modelValue')?.at(-1)).toEqual([kept])
  expect(field.get('input').element.value).toBe(kept)
})
