/*
 * Decides on which chains each coin can be deposited and withdrawn, and with what fees and limits.
 * A coin's protocols come from a table of exceptions or a default pair, and each pair of coin and
 * protocol becomes one network, built at first use and then kept in a cache. Other code asks for
 * all networks of a coin or for one by protocol; the coin list for clients is made from the same
 * objects. Fees, shared addresses and arrival times are worked out by small functions beside it.
 */
import { wallets } from '@common/backend/wallets'
import type { CoinNetwork } from '@common/records/wallets'
import type { Decimal } from 'decimal.js'
import { seededRandom } from '../core/random'
import type { ExchangeContext } from '../core/context'
import { inLanguage } from '../core/wording'
import type { Translated } from '../core/wording'
import { seedOf } from '../markets/noise'
import { toDecimal } from './amounts'
import { chainOf, createAddress } from './chains'
import type { Chain, Protocol } from './chains'
import type { Coins, KnownCoin } from './coins'

/** Limits and fees are in the coin. */
export interface Network {
  readonly coin: KnownCoin
  readonly protocol: Protocol
  readonly chain: Chain
  readonly hasDeposits: boolean
  /**
   * Independent of deposits: a network can take coins in while it sends none out.
   */
  readonly hasWithdrawals: boolean
  /** A share of the amount, but at least `minFee`. */
  readonly feeRate: number
  /**
   * In the coin, not in USDT. Where `feeRate` is 0 this is the whole fee.
   */
  readonly minFee: number
  readonly minWithdrawal: number
  readonly maxWithdrawal: number
  readonly minDeposit: number
  /** The token's contract address. A chain's native coin has none. */
  readonly contract: string
}

/** Exceptions from the usual token chains. */
const coinChains: Partial<Record<string, readonly Protocol[]>> = {
  USDT: ['TRC20', 'ERC20', 'BEP20', 'SOL', 'ARBITRUM', 'AVAXC', 'MATIC'],
  USDC: ['ERC20', 'SOL', 'BEP20', 'ARBITRUM', 'MATIC'],
  BTC: ['BTC', 'BEP20'],
  ETH: ['ERC20', 'ARBITRUM', 'BEP20'],
  BNB: ['BEP20'],
  TRX: ['TRC20'],
  BTT: ['TRC20'],
  SOL: ['SOL'],
  AVAX: ['AVAXC'],
  POL: ['MATIC', 'ERC20'],
  ARB: ['ARBITRUM', 'ERC20'],
  XRP: ['XRP'],
  DOGE: ['DOGE', 'BEP20'],
  LTC: ['LTC'],
  ADA: ['ADA'],
  XLM: ['XLM'],
  TON: ['TON'],
  NOT: ['TON'],
  DOGS: ['TON'],
  ATOM: ['ATOM'],
  ...Object.fromEntries(
    ['JUP', 'BONK', 'WIF', 'PYTH', 'RAY', 'BOME', 'MEW', 'POPCAT', 'JTO', 'ORCA'].map((code) => [
      code,
      ['SOL'],
    ]),
  ),
}
/**
 * For coins without an entry in `coinChains`.
 */
const tokenChains: readonly Protocol[] = ['ERC20', 'BEP20']
/**
 * Pairs of coin and protocol that have no contract. Coins whose code equals the protocol, such as
 * XRP on XRP, count as native without being listed.
 */
const nativeCoins = new Set([
  'BTC BTC',
  'ETH ERC20',
  'ETH ARBITRUM',
  'BNB BEP20',
  'TRX TRC20',
  'SOL SOL',
  'AVAX AVAXC',
  'POL MATIC',
])

/**
 * Closed in both directions, while `noWithdrawals` below still lets deposits in. Keys have the
 * form "code protocol", as in `createNetwork`.
 */
const closedNetworks = new Set(['USDT AVAXC', 'LUNC ERC20', 'LUNC BEP20'])
const noWithdrawals = new Set(['USDT MATIC', 'BTC BEP20'])

export type Networks = ReturnType<typeof serveNetworks>

export function serveNetworks(context: ExchangeContext, coins: Coins) {
  // Keeps the limits steady: they come from the price at a network's first use and don't follow it
  // later. Callers share the cached objects.
  const cache = new Map<string, Network>()

  function network(coin: KnownCoin, protocol: Protocol): Network {
    const key = `${coin.code} ${protocol}`
    const network = cache.get(key) ?? createNetwork(coin, protocol, coins.price(coin.code))
    cache.set(key, network)
    return network
  }
  // Keeps the order of the protocol table.
  const of = (coin: KnownCoin): Network[] =>
    (coinChains[coin.code] ?? tokenChains).map((protocol) => network(coin, protocol))

  // `coinextList` is flat: a coin with three protocols has three records in it, but one in
  // `coinList`.
  context.answer(wallets.withdrawCoinList, ({ language, objectStore }) => ({
    coinList: coins.all().map(({ code, name }) => ({
      unit: code,
      name,
      withdrawScale: coins.decimals(code),
    })),
    coinextList: coins
      .all()
      .flatMap(of)
      .map((entry) => networkRecord(entry, language, objectStore)),
  }))

  return {
    of,
    // Gives undefined for an unknown coin as well as for a protocol that the coin is not on, so
    // callers have one case to handle.
    find: (coin: KnownCoin | undefined, protocol?: string) =>
      coin && of(coin).find((network) => network.protocol === protocol),
  }
}

function createNetwork(coin: KnownCoin, protocol: Protocol, price: number): Network {
  const key = `${coin.code} ${protocol}`
  const chain = chainOf(protocol)
  // One significant digit: at a price of 2,500, 10 USDT becomes 0.004. At 0.3 it is 33.3, which
  // `toPrecision` writes as "3e+1" and `Number` turns into 30.
  const worth = (usdt: number) => Number((usdt / price).toPrecision(1))
  // Native coins get no contract. For the others an address is drawn from a generator seeded with
  // the key, so it needs no storage.
  const isOwn = nativeCoins.has(key) || coin.code === protocol
  const isClosed = closedNetworks.has(key)
  return {
    coin,
    protocol,
    chain,
    hasDeposits: !isClosed,
    hasWithdrawals: !isClosed && !noWithdrawals.has(key),
    feeRate: protocol === 'TRC20' ? 0.001 : 0,
    minFee: worth(chain.withdrawalFeeUsdt),
    minWithdrawal: worth(10),
    maxWithdrawal: worth(1_000_000),
    minDeposit: worth(1),
    contract: isOwn ? '' : createAddress(chain, seededRandom(seedOf(key, 1))),
  }
}

/**
 * The larger of share and minimum. With a rate of 0.001 and a minimum of 1, an amount of 5,000
 * costs 5, while 100 would cost 0.1 and is raised to 1.
 */
export function feeFor({ feeRate, minFee }: Network, amount: Decimal): Decimal {
  const fee = amount.times(feeRate)
  return fee.lessThan(minFee) ? toDecimal(minFee) : fee
}

/**
 * On chains with a memo one address serves the whole protocol, so the seed has no member in it.
 * Other chains have no shared address.
 */
export const sharedAddress = (protocol: Protocol): string =>
  chainOf(protocol).hasMemo ? createAddress(chainOf(protocol), seededRandom(seedOf(protocol, 1))) : ''

/**
 * `objectStore` must be an absolute URL, and its closing slash matters: the path /a/b/ leads to
 * /a/sites/chain/, but /a/b would lead to /sites/chain/.
 */
export const explorerUrl = (protocol: Protocol, objectStore: string): string =>
  new URL(`../sites/chain/${protocol}/`, objectStore).href

/**
 * Rounds up: 20 blocks of 3 seconds take 1 minute, 21 blocks already show as 2.
 */
export const arrivalMinutes = ({ confirms, blockMs }: Chain) => Math.ceil((confirms * blockMs) / 60_000)

const minutes = (count: number): Translated => ({
  en: `${count} min`,
  zh_CN: `${count} 分钟`,
  zh_TW: `${count} 分鐘`,
  jp: `${count}分`,
  kor: `${count}분`,
  vn: `${count} phút`,
})

/**
 * `withdrawFee` carries the rate and `minWithdrawFee` an amount in the coin, so the two can't be
 * compared directly.
 */
const networkRecord = (network: Network, language: string, objectStore: string): CoinNetwork => ({
  coinName: network.coin.name,
  protocol: network.protocol,
  protocolName: network.chain.name,
  isRecharge: network.hasDeposits ? 'IS_TRUE' : 'IS_FALSE',
  isWithdraw: network.hasWithdrawals ? 'IS_TRUE' : 'IS_FALSE',
  withdrawFee: network.feeRate,
  minWithdrawFee: network.minFee,
  minWithdraw: network.minWithdrawal,
  maxWithdraw: network.maxWithdrawal,
  minRecharge: network.minDeposit,
  confirms: network.chain.confirms,
  arrivalTime: inLanguage(minutes(arrivalMinutes(network.chain)), language),
  memoAddress: sharedAddress(network.protocol),
  ext: network.contract,
  browser: explorerUrl(network.protocol, objectStore),
})
