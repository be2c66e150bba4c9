/*
 * Checks what a new address does to the memo: one set through takeMemo() goes with the old
 * address, one typed by hand stays.
 */
import { expect, test } from 'vitest'
import { openForm } from '../testing'
import { useDestination } from './useDestination'

test('clears a memo with its address, but keeps a typed one', async () => {
  const { entered, takeMemo } = await openForm(() => useDestination('XRP', () => []), {})
  entered.address = 'rShop'
  takeMemo('104')
  entered.address = 'rFriend'
  expect(entered.memo).toBe('')
  entered.memo = '7'
  entered.address = 'rFriends'
  expect(entered.memo).toBe('7')
})
