/*
 * Runs payOutShares against a scripted exchange. It is subscribed once for both tests, and each
 * test then sets up its own shell, saves claims as a guest and logs members in by setting a token
 * and a user before sending quon_login. Gifts heard on the bus and tokens seen by the exchange
 * show who was paid.
 */
import { deviceStorage } from '@common/runtime/deviceStorage'
import { redPackets } from '@common/backend/redPackets'
import { bus } from '@kit'
import { beforeAll, expect, test, vi } from 'vitest'
import { endSession } from '../../session/endSession'
import { saveClaim } from '../../session/redPacketClaims'
import { useUserStore } from '../../session/user'
import { testShell } from '../../testing'
import { payOutShares } from './foundShares'

beforeAll(() => {
  testShell()
  payOutShares()
})

/**
 * Moves the clock by nothing, but lets pending promise callbacks run, so that a round of requests
 * is through before the test goes on. It needs the fake timers.
 */
const settled = () => vi.advanceTimersByTimeAsync(0)

test('a guest gets all that he has found, however often the line breaks, and nobody gets what a member has found', async () => {
  vi.useFakeTimers()
  const { http } = testShell({ stored: { RD_UID: 'phone' } })
  const logIn = (id: number) => {
    deviceStorage.token.set(`T${id}`)
    useUserStore().setQuonUserInfo({ id })
    bus.emit('quon_login')
    return settled()
  }
  const gifts: unknown[] = []
  const stop = bus.on('show_activity_gift', ({ amount }) => gifts.push(amount))
  let isCut = true
  // The amount repeats the key, so gifts tells which claims were paid and in which order.
  http.onRequest = ({ url, body, answer, fail }) => {
    if (!url.includes(redPackets.settle.path)) return
    const { luckyMoneyKey, secret } = body as Record<string, string>
    expect(secret).toBe('phone')
    // Comes before the check of the line: 'over' gets its final refusal while the other two
    // requests are lost and stay due.
    if (luckyMoneyKey === 'over') answer({ code: 1 })
    else if (isCut) fail()
    else answer({ code: 0, data: { amount: luckyMoneyKey, coin: 'USDT', openMemberId: 7 } })
  }

  for (const key of ['first', 'over', 'second']) saveClaim(key)
  await logIn(7)
  expect(gifts).toEqual([])
  const waiting = () => deviceStorage.foundShares.get()?.filter(({ member }) => member)
  expect(waiting()?.map(({ key }) => key)).toEqual(['first', 'second'])

  endSession()
  isCut = false
  // Member 8 has a good line. Had he settled 'first' or 'second', the claim would have been
  // removed without a gift, and member 7 would get nothing below.
  await logIn(8)
  endSession()
  expect(gifts).toEqual([])
  await logIn(7)
  expect(gifts).toEqual(['first', 'second'])
  expect(waiting()).toEqual([])
  stop()
  vi.useRealTimers()
})

test('what a guest has found waits for its finder while others are refused, and its link still shows it', async () => {
  vi.useFakeTimers()
  const { http } = testShell({ stored: { RD_UID: 'phone' } })
  const asked: (string | undefined)[] = []
  http.onRequest = ({ url, headers, answer }) => {
    if (!url.includes(redPackets.settle.path)) return
    const token = headers['x-auth-token']
    asked.push(token)
    answer(token === 'T7' ? { code: 0, data: { amount: 3, coin: 'USDT', openMemberId: 7 } } : { code: 1 })
  }
  const logIn = (id: number) => {
    deviceStorage.token.set(`T${id}`)
    useUserStore().setQuonUserInfo({ id })
    bus.emit('quon_login')
    return settled()
  }

  saveClaim('found')
  deviceStorage.foundShare.set('found')
  for (const visit of [8, 8, 7, 9]) {
    await logIn(visit)
    endSession()
    if (visit === 8) expect(deviceStorage.finder.get()).toBe('phone')
  }
  // Four visits make two requests: 8 is refused once and not asked about again, 7 is paid, and
  // nothing is left for 9.
  expect(asked).toEqual(['T8', 'T7'])
  expect(deviceStorage.finder.isThere()).toBe(false)
  vi.useRealTimers()
})
