// @vitest-environment node
import { activities } from '@common/backend/activities'
import { wallets } from '@common/backend/wallets'
import type { Session } from '@common/records/member'
import type { SpotWallet } from '@common/records/wallets'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { welcomePacket as luckyMoneyNo } from './redPackets'
import { exchangeForTests } from '../testing'

let office: Awaited<ReturnType<typeof exchangeForTests>>
beforeAll(async () => void (office = await exchangeForTests()))
afterAll(() => office.exchange.stop())

const open = async (secret: string) => {
  const { data } = await office.ask(activities.openSharedRedPacket, { luckyMoneyNo, secret })
  return (data as { luckyMoneyKey: string }).luckyMoneyKey
}
const settle = (luckyMoneyKey: string, secret: string, session?: Session) =>
  office.ask(activities.settleSharedRedPacket, { luckyMoneyKey, secret }, session)
const balance = async (session: Session) =>
  ((await office.ask(wallets.assets, {}, session)).data as SpotWallet[]).find(
    ({ coinId }) => coinId === 'USDT',
  )?.balance

test('a red packet that was opened before the log-in is paid out once, to one member', async () => {
  const ben = await office.logIn('ben@example.com')
  const anna = await office.logIn()
  const before = await balance(anna)
  const key = await open('phone')
  expect(await open('phone')).toBe(key) // the first answer may have been lost

  expect((await settle(key, 'phone')).code).toBe(4000)
  expect((await settle(key, 'another phone', ben)).code).toBe(1)
  const paid = { code: 0, data: { openMemberId: ben.id, coin: 'USDT', amount: 5 } }
  for (const member of [ben, ben, anna]) expect(await settle(key, 'phone', member)).toMatchObject(paid)
  expect([await balance(ben), await balance(anna)]).toEqual([5, before])

  expect((await settle(await open('another phone'), 'another phone', ben)).code).toBe(1)
  expect(await balance(ben)).toBe(5)
})
