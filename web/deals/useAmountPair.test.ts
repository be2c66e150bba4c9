import { expect, test } from 'vitest'
import { shallowRef } from 'vue'
import { useAmountPair } from './useAmountPair'

function openPair(price: string | number | undefined = '7.2') {
  const rate = shallowRef<{ price?: string | number; quantityDecimals: number }>({
    price,
    quantityDecimals: 2,
  })
  const { sum, quantity, clear } = useAmountPair(() => rate.value)
  return { rate, sum, quantity, clear, shown: () => [sum.value, quantity.value] }
}

test('keeps the amount typed last when price and coin change', () => {
  const { rate, sum, quantity, shown } = openPair()
  sum.value = '100'
  expect(shown()).toEqual(['100', '13.88'])
  rate.value = { price: 8, quantityDecimals: 2 }
  expect(shown()).toEqual(['100', '12.5'])
  quantity.value = '3.'
  expect(shown()).toEqual(['24', '3.'])
  rate.value = { price: 450_000, quantityDecimals: 6 }
  expect(shown()).toEqual(['1350000', '3.'])
  quantity.value = '0.123456'
  rate.value = { price: 10, quantityDecimals: 4 }
  expect(shown()).toEqual(['1.23', '0.1234'])
})

test('fills the other field once there is a price', () => {
  const { rate, quantity, shown } = openPair(0)
  quantity.value = '5'
  expect(shown()).toEqual(['', '5'])
  rate.value = { price: 7, quantityDecimals: 2 }
  expect(shown()).toEqual(['35', '5'])
})

test('clears both fields when one is cleared', () => {
  const { sum, quantity, clear, shown } = openPair()
  sum.value = '100'
  quantity.value = ''
  expect(shown()).toEqual(['', ''])
  sum.value = '50'
  clear()
  expect(shown()).toEqual(['', ''])
})
