// @vitest-environment node
import { ads, tradeSteps } from '@common/backend/c2c'
import { contracts } from '@common/backend/contracts'
import { earn } from '@common/backend/earn'
import { redPackets } from '@common/backend/redPackets'
import { wallets } from '@common/backend/wallets'
import { tradeStatus } from '@common/records/c2c/trades'
import { afterEach, expect, test, vi } from 'vitest'
import { seededRandom } from './core/random'
import { day, hour, midnightAfter, systemClock } from './core/clock'
import { toDecimal } from './money/amounts'
import type { BillKind } from './money/billKinds'
import { accounts } from './money/ledgerAccounts'
import { rightCode } from './money/testing'
import { serveAllForTests } from './testing'

const minute = 60_000
/** In the future, because the clock never goes back. */
const start = Date.UTC(2100, 0, 1, 1)
afterEach(() => void vi.useRealTimers())

/** A machine whose date changes independently of its timers, as after a correction or while asleep. */
function laptop() {
  vi.useFakeTimers({
    now: start,
    toFake: ['Date', 'performance', 'setTimeout', 'clearTimeout', 'setInterval', 'clearInterval'],
  })
  const errors: unknown[] = []
  const clock = {
    ...systemClock((error) => errors.push(error)),
    advance: (milliseconds: number) => void vi.advanceTimersByTime(milliseconds),
  }
  const jump = (milliseconds: number) => void vi.setSystemTime(Date.now() + milliseconds)
  return { clock, errors, jump }
}

test('keeps every deadline over thirty days on an unreliable clock', () => {
  const { clock, errors, jump } = laptop()
  const { anna, ben, ask, give, ledger, markets, c2c } = serveAllForTests(clock)
  const random = seededRandom(20_270_104)
  const pickOne = <Choice>(choices: readonly Choice[]) =>
    choices[Math.floor(random() * choices.length)] as Choice
  const coins = ['USDT', 'BTC']
  for (const { user } of [anna, ben]) for (const coin of coins) give(user.id, coin, 1_000_000)

  // The smaller holding earns less than one unit a day.
  for (const [symbol, count] of [
    ['USDT', '1000'],
    ['BTC', '0.0002'],
  ] as const) {
    const [product] = ask(earn.products, { symbol, type: '1' }, anna).content
    ask(earn.subscribe, { id: String(product?.id), count }, anna)
  }
  ask(wallets.transfer, { unit: 'USDT', from: '0', to: '1', amount: '100000' }, anna)
  const contractCoinId = String(markets.contractTerms('BTC/USDT')?.id)
  const position = { contractCoinId, type: '0', entrustPrice: '0', leverage: '1', turnover: '1000' }
  ask(contracts.open, { ...position, direction: '0' }, anna)
  const opened = clock.now()

  // Ben never reacts to orders.
  const owner = c2c.traders.of(ben.user.id)
  const paymentMethods = c2c.paymentMethods.of(ben.user.id).map(({ id }) => id)
  const terms = {
    coin: 'USDT',
    rate: toDecimal(0),
    size: toDecimal(5_000),
    minOrder: toDecimal(100),
    maxOrder: toDecimal(3_000),
  }
  for (const side of ['buyer', 'seller'] as const)
    c2c.ads.place(owner, { ...terms, side, paymentMethods, minutes: 15, remark: '' })

  const overdue = () =>
    c2c.trades
      .all()
      .filter(({ status, payBy, releaseBy = Infinity, seller }) =>
        status === tradeStatus.unpaid
          ? payBy <= clock.now()
          : status === tradeStatus.paid && !seller.bot && releaseBy <= clock.now(),
      )
  while (clock.now() < start + 30 * day) {
    const offers = ask(ads.offered, { advertiseDirection: '0', coinUnit: 'USDT' }, anna).records
    const { advertiseNo, minLimit } = pickOne(offers.filter((offer) => offer.payTypes?.includes('1')))
    const request = { advertiseNo, amountType: '2', amount: String(minLimit), payType: '1' }
    ask(tradeSteps.buyer.place, request, anna)
    clock.advance(minute)
    ask(redPackets.sendCode, { sendType: '1' }, anna)
    const packet = { coin: 'USDT', totalAmount: '10', number: '1', expiration: '1', type: '1' }
    ask(redPackets.create, { ...packet, emailCode: rightCode, googleCode: rightCode }, anna)

    jump(pickOne([-hour, -1_000, 20 * minute, 9 * hour]))
    clock.advance(minute)
    expect(overdue()).toEqual([])
    clock.advance(pickOne([minute, hour, 7 * hour]))
  }

  expect(errors).toEqual([])
  expect(Object.values(ledger.sums()).filter((sum) => !sum.isZero())).toEqual([])
  const expired = c2c.trades.all().filter(({ status }) => status === tradeStatus.expired)
  expect(expired.length).toBeGreaterThan(50)
  expect(expired.filter(({ endedAt, payBy }) => endedAt !== payBy)).toEqual([])
  expect(expired.filter(({ buyer }) => buyer === owner)).toHaveLength(1)

  const timesOf = (kind: BillKind, coin = 'USDT') =>
    ledger
      .bills(anna.user.id)
      .filter((bill) => bill.kind === kind && bill.coin === coin && bill.account !== accounts.spot)
      .map(({ time }) => time)
  const every = (interval: number, first: number) =>
    Array.from(
      { length: Math.ceil((clock.now() - first) / interval) },
      (_, place) => first + place * interval,
    )
  expect(timesOf('funding')).toEqual(every(8 * hour, Math.ceil(opened / (8 * hour)) * 8 * hour))
  expect(timesOf('income')).toEqual(every(day, midnightAfter(opened) + day))
  const { records } = ask(redPackets.sent, { pageSize: '1000' }, anna)
  expect(
    records.filter(({ expireTime, refundAmount }) => expireTime <= clock.now() !== Number(refundAmount) > 0),
  ).toEqual([])
  const empty = ledger.bills(anna.user.id).filter(({ kind, amount }) => kind === 'income' && amount.isZero())
  expect(empty).toEqual([])
})
