/*
 * Tests how answers from the app find the caller that waits for them. `sendTwo` plays the app: it
 * stubs the parent window, records what the page posts and returns the function through which
 * answers arrive. Each test then answers in its own way.
 */
import { textStore } from '@kit/page/link'
import { afterEach, expect, test, vi } from 'vitest'

afterEach(() => {
  vi.unstubAllGlobals()
  // The module keeps its waiting callers in a map, so every test needs a fresh copy.
  vi.resetModules()
})

/** Two things that one screen has the app send at the same moment, and how the app answers the page. */
async function sendTwo() {
  const posted: { id: string }[] = []
  const post = (text: string) => posted.push(JSON.parse(text))
  vi.stubGlobal('parent', { linkOf: () => ({ post, session: textStore(), cookies: { get: () => '' } }) })
  // Imported only now, so that the module and what it loads find the stubbed parent.
  const { hearAnswers, sendMoney } = await import('./sendMoney')
  hearAnswers()
  const renewal = sendMoney('renewal', { orderNo: 'E1', isAuto: false }, '')
  const redemption = sendMoney('redemption', { orderNo: 'E1' }, '')
  const [first, second] = posted.map(({ id }) => id)
  const answer: (answer?: object, id?: string) => void = Reflect.get(window, 'moneySent')
  return { renewal, redemption, first, second, answer }
}

test('a slow exchange turns a switch while its holding is redeemed: each hears its own answer', async () => {
  const { renewal, redemption, first, second, answer } = await sendTwo()
  answer({ code: 0 }, first)
  answer({ code: 1, msg: 'Sold out' }, second)
  expect(await renewal).toEqual({ code: 0 })
  expect(await redemption).toEqual({ code: 1, msg: 'Sold out' })
})

test('an app that was opened before its last update names no answer, and is heard all the same', async () => {
  const { redemption, answer } = await sendTwo()
  // Without an id the answer goes to the last caller still waiting, here the redemption.
  answer({ code: 0 })
  expect(await redemption).toEqual({ code: 0 })
})

test('what an older app has never heard of is sent by the page itself', async () => {
  const ask = vi.fn(async () => ({ code: 0 }))
  // Must come before `sendTwo`, which imports the module that uses this mock.
  vi.doMock('./exchange', () => ({ call: ask }))
  const { renewal, first, answer } = await sendTwo()
  expect(ask).not.toHaveBeenCalled()
  // An empty answer means that the app didn't take the order, so the page sends it, and only once.
  answer(undefined, first)
  expect(await renewal).toEqual({ code: 0 })
  expect(ask).toHaveBeenCalledExactlyOnceWith(expect.anything(), { orderNo: 'E1', isAuto: false })
  vi.doUnmock('./exchange')
})
