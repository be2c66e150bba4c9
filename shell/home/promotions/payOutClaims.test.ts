/*
 * Checks payOutClaims through its effects: the gifts it announces on the bus, the requests that
 * reach the scripted exchange and what remains in device storage. The listener is registered once,
 * while every test replaces the shell and its storage. Claims are saved before any login, as a
 * guest would leave them.
 */
import { deviceStorage } from '@common/runtime/deviceStorage'
import { redPackets } from '@common/backend/redPackets'
import { bus } from '@kit'
import { beforeAll, expect, test, vi } from 'vitest'
import { endSession } from '../../session/endSession'
import { saveClaim } from '../../session/redPacketClaims'
import { useUserStore } from '../../session/user'
import { testShell } from '../../testing'
import { payOutClaims } from './payOutClaims'

beforeAll(() => {
  testShell()
  payOutClaims()
})

/**
 * Needs fake timers. Advancing by 0 ms still flushes promise callbacks, so logIn resolves after
 * the claims have been gone through.
 */
const settle = () => vi.advanceTimersByTimeAsync(0)

test("pays out a guest's red packets after login despite a bad line, and never to another member", async () => {
  vi.useFakeTimers()
  const { http } = testShell({ stored: { RD_UID: 'phone' } })
  const logIn = (id: number) => {
    deviceStorage.token.set(`T${id}`)
    // The user must be set before the event, since payOut reads the id at once and returns when
    // there is none.
    useUserStore().setQuonUserInfo({ id })
    bus.emit('quon_login')
    return settle()
  }
  const gifts: unknown[] = []
  const stop = bus.on('show_activity_gift', ({ amount }) => gifts.push(amount))
  let isOffline = true
  http.onRequest = ({ url, body, answer, fail }) => {
    if (!url.includes(redPackets.settle.path)) return
    const { luckyMoneyKey, secret } = body as Record<string, string>
    expect(secret).toBe('phone')
    // A refusal with code 1 is final even while offline is simulated for the others, so one login
    // covers both a rejected claim and two that must be repeated.
    if (luckyMoneyKey === 'over') answer({ code: 1 })
    else if (isOffline) fail()
    else answer({ code: 0, data: { amount: luckyMoneyKey, coin: 'USDT', openMemberId: 7 } })
  }

  for (const key of ['first', 'over', 'second']) saveClaim(key)
  await logIn(7)
  expect(gifts).toEqual([])
  const pendingClaims = () => deviceStorage.redPacketClaims.get()?.filter(({ member }) => member)
  // 'over' is no longer tied to a member, while the two lost requests keep theirs for the next
  // login.
  expect(pendingClaims()?.map(({ key }) => key)).toEqual(['first', 'second'])

  endSession()
  isOffline = false
  await logIn(8)
  endSession()
  expect(gifts).toEqual([])
  await logIn(7)
  expect(gifts).toEqual(['first', 'second'])
  expect(pendingClaims()).toEqual([])
  // The bus outlives the test, so this listener has to be taken off it.
  stop()
  vi.useRealTimers()
})

test('keeps a claim while other members are refused, and its link still works', async () => {
  vi.useFakeTimers()
  const { http } = testShell({ stored: { RD_UID: 'phone' } })
  const tokens: (string | undefined)[] = []
  http.onRequest = ({ url, headers, answer }) => {
    if (!url.includes(redPackets.settle.path)) return
    const token = headers['x-auth-token']
    tokens.push(token)
    answer(token === 'T7' ? { code: 0, data: { amount: 3, coin: 'USDT', openMemberId: 7 } } : { code: 1 })
  }
  const logIn = (id: number) => {
    deviceStorage.token.set(`T${id}`)
    useUserStore().setQuonUserInfo({ id })
    bus.emit('quon_login')
    return settle()
  }

  saveClaim('found')
  deviceStorage.openedPacketKey.set('found')
  for (const visit of [8, 8, 7, 9]) {
    await logIn(visit)
    endSession()
    // The link of the opened packet needs this value for as long as the claim is unpaid; refusing
    // member 8 must not clear it.
    if (visit === 8) expect(deviceStorage.openedPacketPhone.get()).toBe('phone')
  }
  // The second visit of 8 sends nothing because the refusal was remembered, and 9 comes after the
  // claim was paid to 7.
  expect(tokens).toEqual(['T8', 'T7'])
  expect(deviceStorage.openedPacketPhone.isStored()).toBe(false)
  vi.useRealTimers()
})
