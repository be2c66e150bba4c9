/*
 * Lets five members act at random on a contract market while prices jump and time passes, and
 * compares the ledger with the orders and positions after every 1,000 steps. `act` carries out one
 * action and returns its outcome, which the loop counts per action, so that the test also fails if
 * some action hardly ever gets through. Everything random comes from one seeded generator, which
 * makes a failure repeatable. An additional call of `random` anywhere changes all the steps after
 * it.
 */
import { expect, test } from 'vitest'
import { seededRandom } from '../../core/random'
import { manualClock } from '../../core/clock'
import { Refusal } from '../../core/context'
import { toDecimal } from '../../money/amounts'
import { createLedger } from '../../money/journal'
import { contractFree, free, outside } from '../../money/ledgerAccounts'
import { closePosition, closeAll } from './closing'
import { createContractMarket } from './contractMarket'
import { openPosition } from './opening'
import { remaining, isInactive } from './orders'
import { closable, sides } from './positions'
import { setTpSl } from './tpSl'
import { reversePosition } from './reversal'
import { adjustMargin, setLeverage, setMarginMode } from './settings'
import { billed, jumpingMarket, pairs } from './testing'

/** Takes up to a minute on a busy machine. */
const timeout = 240_000

test('keeps all balances consistent through random orders and prices', { timeout }, () => {
  const random = seededRandom(20_270_101)
  // A whole number from 0 to `end - 1`; an `end` of 0 gives 0, so picking from an empty list
  // yields undefined.
  const below = (end: number) => Math.floor(random() * end)
  const clock = manualClock()
  const ledger = createLedger(clock)
  const { market, jump } = jumpingMarket()
  const contractMarket = createContractMarket(clock, ledger, market, () => {})
  const members = [1, 2, 3, 4, 5]
  // This money isn't in the contract account yet. Only the transfers in `act` take it there.
  for (const member of members) ledger.move(outside.chains, free(member), 'USDT', 1_000_000)
  const successes: Record<string, number> = {}

  function act(member: number, action: number): unknown {
    const contract = contractMarket.contract(pairs[below(pairs.length)] ?? 'BTC/USDT')
    if (!contract) throw new Error('no contract')
    const positionPair = contractMarket.positionPairs.of({ member, isTrial: false, contract })
    const position = random() < 0.5 ? positionPair.long : positionPair.short
    // Between 95% and 105% of the last price, so that it can lie on either side of the market.
    const price = () =>
      toDecimal(
        (market.lastPrice('contract', contract.symbol) ?? 0) * (0.95 + random() / 10),
      ).toDecimalPlaces(2)
    const volume = toDecimal(1 + below(300))
    switch (action) {
      // Action 0 opens without a price, 1 with a price, and 2 with a price and a trigger.
      case 0:
      case 1:
      case 2:
        return openPosition(contractMarket, {
          member,
          isTrial: false,
          contract,
          isLong: position.isLong,
          size: { volume },
          price: action ? price() : undefined,
          triggerPrice: action === 2 ? price() : undefined,
          takeProfit: random() < 0.2 ? price() : undefined,
          stopLoss: random() < 0.2 ? price() : undefined,
        })
      case 3:
      case 4:
        // Asks for one contract too many at times: with 5 closable, it is 1 to 6.
        return closePosition(contractMarket, {
          position,
          contracts: 1 + below(closable(position) + 1),
          price: action === 3 ? price() : undefined,
          triggerPrice: random() < 0.2 ? price() : undefined,
        })
      case 5:
        return closeAll(contractMarket, position)
      case 6: {
        const orders = contractMarket.orderStore.open(member)
        const order = orders[below(orders.length)]
        return order ? contractMarket.engine.cancel(order) : undefined
      }
      case 7:
        // Half of the time the loss part has neither price nor size, so only the profit part is
        // set.
        return setTpSl(contractMarket, position, {
          profit: { price: price(), size: { volume } },
          loss: { price: random() < 0.5 ? price() : undefined, size: {} },
        })
      case 8:
        return reversePosition(contractMarket, position)
      case 9:
        // The odd fraction brings amounts with several decimals into the margins.
        return adjustMargin(contractMarket, position, toDecimal(below(100)).plus('0.1234'), random() < 0.5)
      case 10:
        return setLeverage(contractMarket, positionPair, 1 + below(100))
      case 11:
        return setMarginMode(contractMarket, positionPair, random() < 0.5)
      // Action 12 moves money out and 13 moves it in. The ledger is used directly here, so the
      // spendable money must be checked first and the market told of the new balance afterwards.
      default: {
        const amount = below(1_000)
        const out = action === 12
        if (out && contractMarket.accounts.spendable(member).lessThan(amount)) return undefined
        const [from, to] = out ? [contractFree(member), free(member)] : [free(member), contractFree(member)]
        ledger.move(from, to, 'USDT', amount, {
          paid: { kind: 'transferOut' },
          received: { kind: 'transferIn' },
        })
        return contractMarket.engine.onBalanceChange(member)
      }
    }
  }

  for (let step = 0; step < 100_000; step++) {
    // Of 20 equally likely numbers, 14 are actions, 5 move a price by a factor between 0.97 and
    // 1.031, and one advances the clock.
    const action = below(20)
    if (action < 14) {
      const outcome = act(members[below(members.length)] ?? 1, action)
      // Whatever isn't a `Refusal` counts, including undefined.
      successes[action] = (successes[action] ?? 0) + (outcome instanceof Refusal ? 0 : 1)
    } else if (action < 19) jump(pairs[below(pairs.length)] ?? 'BTC/USDT', 0.97 + random() * 0.061)
    else clock.advance(below(3_600_000))
    if (step % 1_000 === 999) checkBalances()
  }
  function checkBalances(): void {
    // One more price triggers everything that is due.
    for (const pair of pairs) jump(pair, 1)
    // A move takes from one account what it gives to another, so the sum over all accounts stays
    // zero. Amounts are compared as strings, which allows no rounding difference.
    expect(ledger.sums().USDT?.toString()).toBe('0')
    for (const member of members) {
      const orders = contractMarket.orderStore.open(member)
      const positions = contractMarket.positionPairs.ofMember(member).flatMap(sides)
      const sum = (amounts: { toString(): string }[]) =>
        amounts.reduce((a, b) => toDecimal(a.toString()).plus(b.toString()), toDecimal(0)).toString()
      // The margin worked out from the positions must be what the ledger holds as margin; the same
      // goes for open orders below.
      expect(sum(positions.filter(({ contracts }) => contracts).map(contractMarket.accounts.margin))).toBe(
        ledger.total(member, 'margin', 'USDT').toString(),
      )
      expect(sum(orders.map(contractMarket.settlement.held))).toBe(
        ledger.total(member, 'orderMargin', 'USDT').toString(),
      )
      const owned = ledger
        .total(member, 'margin', 'USDT')
        .plus(ledger.total(member, 'orderMargin', 'USDT'))
        .plus(contractMarket.accounts.freeMoney(member))
      expect(owned.toString()).toBe(billed(ledger, member).toString())
      for (const position of positions) {
        // Recounts what the position keeps as a running number. Closing orders count only if they
        // have a price and are active, whereas opening orders all count.
        const closings = orders.filter(
          (order) => order.position === position && !order.isOpening && order.price && !isInactive(order),
        )
        expect(position.inClosingOrders).toBe(closings.reduce((all, order) => all + remaining(order), 0))
        const openings = orders.filter((order) => order.position === position && order.isOpening)
        expect(position.inOpeningOrders).toBe(openings.reduce((all, order) => all + remaining(order), 0))
        expect(closable(position)).toBeGreaterThanOrEqual(0)
        // After the price jumps above, whatever was due for liquidation must be gone.
        expect(position.contracts > 0 && contractMarket.accounts.mustLiquidate(position)).toBe(false)
      }
    }
  }

  // Every action must have succeeded often.
  expect(Object.values(successes).filter((times) => times > 100)).toHaveLength(14)
  // Shows that the random prices were rough enough to test liquidation as well.
  const liquidated = members.flatMap((member) =>
    contractMarket.closedPositions.of(member).filter(({ kind }) => kind === 2),
  )
  expect(liquidated.length).toBeGreaterThan(100)
})
