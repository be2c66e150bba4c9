/*
 * Tests that a draft survives a round trip through storage, that it can be taken only once, and
 * that stored data of other shapes is either understood or removed. Some tests write to
 * `localStorage` directly, because `saveDraft` couldn't produce those entries.
 */
import { beforeEach, expect, test } from 'vitest'
import { testPage } from '../../testing'
import { type Draft, saveDraft, takeDraft } from './saveDraft'

const key = 'CTC_CONFIRM_DATA'
/**
 * Both sides are open because `takeDraft` restores them that way; a draft with a closed side
 * wouldn't come back equal.
 */
const draft: Draft = {
  terms: {
    coins: [
      {
        unit: 'USDT',
        name: undefined,
        picture: 'https://store/usdt.svg',
        price: { buyer: '7.2', seller: 7.1 },
        fee: { buyer: 0, seller: 0 },
        decimals: 2,
        saleLimits: undefined,
      },
    ],
    currencies: [
      {
        unit: 'CNY',
        picture: undefined,
        decimals: 2,
        limits: { buyer: { min: 100, max: 5000 }, seller: { min: 200, max: 9000 } },
      },
    ],
    card: undefined,
    isOpen: { buyer: true, seller: true },
  },
  side: 'seller',
  typed: { field: 'sum', text: '710.' },
}

beforeEach(() => void testPage())

test('returns the saved draft once', () => {
  saveDraft(draft, { sum: '710.', quantity: '100' })
  expect(JSON.parse(localStorage.getItem(key) ?? '')).toMatchObject({
    direction: 'SELL',
    currentCoin: { unit: 'USDT', sellPrice: 7.1 },
    formData: { cashAmount: '710.', coinAmount: '100', coinName: 'USDT' },
  })
  expect(takeDraft()).toEqual(draft)
  expect(takeDraft()).toBeUndefined()
})

/**
 * Has neither of the `…Origin` members, so the typed field has to follow from the direction: the
 * sum of 100 for BUY, the quantity of 13.88 for SELL.
 */
const stored = {
  currentCoin: { unit: 'USDT', buyPrice: 7.2, sellPrice: 7.1, quantityScale: 2 },
  currentLegal: { unit: 'CNY', quantityScale: 2 },
  direction: 'BUY',
  formData: { cashAmount: '100', coinAmount: '13.88' },
}

// A purchase needs `buyPrice` only, so a null `sellPrice` mustn't make the draft invalid.
test('accepts a purchase without a selling price', () => {
  localStorage.setItem(
    key,
    JSON.stringify({ ...stored, currentCoin: { ...stored.currentCoin, sellPrice: null } }),
  )
  expect(takeDraft()?.side).toBe('buyer')
})

test('detects the typed field in a draft of an older version', () => {
  localStorage.setItem(key, JSON.stringify(stored))
  expect(takeDraft()?.typed).toEqual({ field: 'sum', text: '100' })
  localStorage.setItem(key, JSON.stringify({ ...stored, direction: 'SELL' }))
  expect(takeDraft()?.typed).toEqual({ field: 'quantity', text: '13.88' })
})

// The direction 'UP' gets furthest: it is checked against `sellPrice`, which is there, and its
// quantity of 13.88 parses, so only the final check for a side turns it down.
test.each([
  ['no JSON', '{"currentCoin":'],
  ['a list', '[]'],
  ['no price', JSON.stringify({ ...stored, currentCoin: { unit: 'USDT' } })],
  ['no direction', JSON.stringify({ ...stored, direction: 'UP' })],
  ['no amount', JSON.stringify({ ...stored, formData: { cashAmount: '' } })],
])('removes a draft that is invalid: %s', (_, text) => {
  localStorage.setItem(key, text)
  expect(takeDraft()).toBeUndefined()
  // An invalid entry must be gone as well, or it would be read again next time.
  expect(localStorage.getItem(key)).toBeNull()
})
