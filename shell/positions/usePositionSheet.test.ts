/*
 * Checks that a change which closes the sheet can't be run again, since run does nothing unless
 * the sheet is open.
 */
import { expect, test, vi } from 'vitest'
import { testShell } from '../testing'
import { createSheetOpener } from './testing'
import { usePositionSheet } from './usePositionSheet'

test('sends no second change while the sheet closes', async () => {
  testShell()
  const open = await createSheetOpener(usePositionSheet)
  const sheet = await open()
  // Before the sheet is open, run would skip the first change as well.
  await vi.waitFor(() => expect(sheet.isOpen).toBe(true))
  const change = vi.fn(async () => sheet.close())
  await sheet.run(change)
  await sheet.run(change)
  expect(change).toHaveBeenCalledTimes(1)
})
