import { pages, startScreen } from '@kit'
import type { TestPhone } from '@kit/testing'
import { effectScope } from 'vue'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { testShell } from '../testing'
import { schedulePrompt } from './homePrompts'

const [home, chat] = ['/pages/home/home', '/pages/exchange/common']
const told: string[] = []
let phone: TestPhone
let scope = effectScope()

beforeEach(() => {
  vi.useFakeTimers()
  told.length = 0
  phone = testShell()
  const page = async () => ({ default: { render: () => null } })
  void startScreen({
    pages: { [home]: page, [chat]: page },
    tabs: [{ path: home, text: '', icon: '', selectedIcon: '' }],
  })
  const saying = (text: string) => async () => () => void told.push(text)
  scope = effectScope()
  scope.run(() => schedulePrompt(async () => undefined, saying('order'), saying('offer')))
})
afterEach(() => {
  scope.stop()
  vi.useRealTimers()
})

const pass = (seconds: number) => vi.advanceTimersByTimeAsync(seconds * 1000)

test('who has come to rest hears the most important thing, and that alone', async () => {
  await pass(1)
  expect(told).toEqual([])
  await pass(10)
  expect(told).toEqual(['order'])
})

test.each([
  ['does something else', () => pages.open(chat), () => pages.back()],
  ['has put the phone away', () => phone.runtime.toBackground(), () => phone.runtime.toForeground()],
])('who %s hears it when he is back', async (_, leave, comeBack) => {
  leave()
  await pass(10)
  expect(told).toEqual([])
  comeBack()
  await pass(10)
  expect(told).toEqual(['order'])
})
