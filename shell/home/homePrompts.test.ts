/*
 * Runs the prompt schedule on fake timers, with one finder for an order and one for an offer, and
 * notes which prompts appear. Each test gets a new shell and a new effect scope, in which the
 * schedule is started.
 */
import { pages, startScreen } from '@kit'
import type { TestPhone } from '@kit/testing'
import { effectScope } from 'vue'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { testShell } from '../testing'
import { schedulePrompt } from './homePrompts'

const [home, chat] = ['/pages/home/home', '/pages/exchange/common']
const shownPrompts: string[] = []
let phone: TestPhone
let scope = effectScope()

beforeEach(() => {
  vi.useFakeTimers()
  shownPrompts.length = 0
  phone = testShell()
  const page = async () => ({ default: { render: () => null } })
  void startScreen({
    pages: { [home]: page, [chat]: page },
    tabs: [{ path: home, text: '', icon: '', selectedIcon: '' }],
  })
  // A finder resolves to the function that shows its prompt, here by noting the text.
  const findPrompt = (text: string) => async () => () => void shownPrompts.push(text)
  scope = effectScope()
  scope.run(() => schedulePrompt(async () => undefined, findPrompt('order'), findPrompt('offer')))
})
afterEach(() => {
  // Ends the watcher of this test, so that it can't add prompts to the next one.
  scope.stop()
  vi.useRealTimers()
})

const advance = (seconds: number) => vi.advanceTimersByTimeAsync(seconds * 1000)

// One second is less than the idle delay of 1.5 s. The offer stays away because the search ends at
// the first prompt found.
test('shows only the most important prompt once the user is idle', async () => {
  await advance(1)
  expect(shownPrompts).toEqual([])
  await advance(10)
  expect(shownPrompts).toEqual(['order'])
})

test.each([
  ['has opened another page', () => pages.open(chat), () => pages.back()],
  ['has left the app', () => phone.runtime.toBackground(), () => phone.runtime.toForeground()],
])('shows the prompt later when the user %s', async (_, leave, comeBack) => {
  leave()
  await advance(10)
  expect(shownPrompts).toEqual([])
  comeBack()
  await advance(10)
  expect(shownPrompts).toEqual(['order'])
})
