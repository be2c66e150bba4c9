import { expect, test } from 'vitest'
import { openForm } from '../testing'
import { useDestination } from './useDestination'

test('a memo that came along with an address leaves with it, and one that was typed stays', async () => {
  const { entered, takeMemo } = await openForm(() => useDestination('XRP', () => []), {})
  entered.address = 'rShop'
  takeMemo('104')
  entered.address = 'rFriend'
  expect(entered.memo).toBe('')
  entered.memo = '7'
  entered.address = 'rFriends'
  expect(entered.memo).toBe('7')
})
