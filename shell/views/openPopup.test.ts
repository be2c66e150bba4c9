/*
 * Tests how pop-ups get their answers and how a double tap is held off, on a screen with two empty
 * pages. The kit's list of pop-ups tells which are open.
 */
import { bus, pages, startScreen } from '@kit'
import { popups } from '@kit/screen/popups'
import { beforeEach, expect, test } from 'vitest'
import { testShell } from '../testing'
import { openPopup } from './openPopup'
import { popup } from './popups'

const testPopup = popup<object, number>('/ask')

beforeEach(async () => {
  testShell()
  const page = async () => ({ default: { render: () => null } })
  await startScreen({ pages: { '/ask': page, '/home': page }, tabs: [] })
})

const openWindow = () => popups.at(-1)?.window

test('resolves only the pop-up whose event was emitted', async () => {
  const first = openPopup(testPopup)
  const firstWindow = openWindow()
  // The event name is part of the key that detects double taps, so this one opens although the
  // first has just opened.
  const second = openPopup(testPopup, { eventName: 'chosen' })
  bus.emit('chosen', 0)
  // Closed only after the event, because closing first would resolve with undefined.
  openWindow()?.close()
  // 0 is an answer and must not be taken for none.
  expect(await second).toBe(0)
  firstWindow?.close()
  expect(await first).toBeUndefined()
  expect(pages.current()).toBe('')
})

test('opens once for two quick taps', async () => {
  const first = openPopup(testPopup)
  expect(await openPopup(testPopup)).toBeUndefined()
  expect(popups.filter(({ isOpen }) => isOpen.value)).toHaveLength(1)
  openWindow()?.close()
  await first
  // Closing has removed the key, so the same pop-up opens again without waiting for the 300 ms to
  // pass.
  void openPopup(testPopup)
  expect(popups.filter(({ isOpen }) => isOpen.value)).toHaveLength(1)
})
