import { wallets } from '@common/backend/wallets'
import type { CoinNetwork } from '@common/records/wallets'
import type { Decimal } from 'decimal.js'
import { seededChance } from '../frame/chance'
import type { Frame } from '../frame/frame'
import { inLanguage } from '../frame/wording'
import type { Translated } from '../frame/wording'
import { seedOf } from '../markets/noise'
import { exact } from './amounts'
import { chainOf, newAddress } from './chains'
import type { Chain, Protocol } from './chains'
import type { Coins, KnownCoin } from './coins'

/** A coin on one of its chains. Limits and fees are in the coin. */
export interface Network {
  readonly coin: KnownCoin
  readonly protocol: Protocol
  readonly chain: Chain
  readonly takesDeposits: boolean
  readonly takesWithdrawals: boolean
  /** Of the amount; `leastFee` is the smallest. */
  readonly feeRate: number
  readonly leastFee: number
  readonly leastWithdrawal: number
  readonly mostWithdrawal: number
  readonly leastDeposit: number
  /** Of a token; a chain's own coin has none. */
  readonly contract: string
}

/** Chains with a coin of their own, and coins that live on others than most tokens do. */
const homes: Partial<Record<string, readonly Protocol[]>> = {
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
const ofTokens: readonly Protocol[] = ['ERC20', 'BEP20']
const ownCoins = new Set([
  'BTC BTC',
  'ETH ERC20',
  'ETH ARBITRUM',
  'BNB BEP20',
  'TRX TRC20',
  'SOL SOL',
  'AVAX AVAXC',
  'POL MATIC',
])

/** Chains under maintenance. */
const closedToAll = new Set(['USDT AVAXC', 'LUNC ERC20', 'LUNC BEP20'])
const closedToWithdrawals = new Set(['USDT MATIC', 'BTC BEP20'])

export type Networks = ReturnType<typeof networksArea>

/** On which chains coins come and go, and what that costs. */
export function networksArea(context: Frame, coins: Coins) {
  const known = new Map<string, Network>()

  function network(coin: KnownCoin, protocol: Protocol): Network {
    const key = `${coin.code} ${protocol}`
    const made = known.get(key) ?? describe(coin, protocol, coins.price(coin.code))
    known.set(key, made)
    return made
  }
  const of = (coin: KnownCoin): Network[] =>
    (homes[coin.code] ?? ofTokens).map((protocol) => network(coin, protocol))

  context.answer(wallets.withdrawCoinList, ({ language, objectStore }) => ({
    coinList: coins.all().map(({ code, name }) => ({
      unit: code,
      name,
      withdrawScale: coins.decimals(code),
    })),
    coinextList: coins
      .all()
      .flatMap(of)
      .map((each) => networkRecord(each, language, objectStore)),
  }))

  return {
    of,
    find: (coin: KnownCoin | undefined, protocol?: string) =>
      coin && of(coin).find((each) => each.protocol === protocol),
  }
}

function describe(coin: KnownCoin, protocol: Protocol, price: number): Network {
  const key = `${coin.code} ${protocol}`
  const chain = chainOf(protocol)
  const worth = (usdt: number) => Number((usdt / price).toPrecision(1))
  const isOwn = ownCoins.has(key) || coin.code === protocol
  const isClosed = closedToAll.has(key)
  return {
    coin,
    protocol,
    chain,
    takesDeposits: !isClosed,
    takesWithdrawals: !isClosed && !closedToWithdrawals.has(key),
    feeRate: protocol === 'TRC20' ? 0.001 : 0,
    leastFee: worth(chain.fee),
    leastWithdrawal: worth(10),
    mostWithdrawal: worth(1_000_000),
    leastDeposit: worth(1),
    contract: isOwn ? '' : newAddress(chain, seededChance(seedOf(key, 1))),
  }
}

export function feeFor({ feeRate, leastFee }: Network, amount: Decimal): Decimal {
  const fee = amount.times(feeRate)
  return fee.lessThan(leastFee) ? exact(leastFee) : fee
}

/** All members' deposits on a chain with memos go there. */
export const sharedAddress = (protocol: Protocol): string =>
  chainOf(protocol).takesMemo ? newAddress(chainOf(protocol), seededChance(seedOf(protocol, 1))) : ''

/** Pages about a chain's transactions and addresses. */
export const explorer = (protocol: Protocol, objectStore: string): string =>
  new URL(`../sites/chain/${protocol}/`, objectStore).href

export const minutesOf = ({ confirms, blockTime }: Chain) => Math.ceil((confirms * blockTime) / 60_000)

const minutes = (count: number): Translated => ({
  en: `${count} min`,
  zh_CN: `${count} 分钟`,
  zh_TW: `${count} 分鐘`,
  jp: `${count}分`,
  kor: `${count}분`,
  vn: `${count} phút`,
})

const networkRecord = (network: Network, language: string, objectStore: string): CoinNetwork => ({
  coinName: network.coin.name,
  protocol: network.protocol,
  protocolName: network.chain.name,
  isRecharge: network.takesDeposits ? 'IS_TRUE' : 'IS_FALSE',
  isWithdraw: network.takesWithdrawals ? 'IS_TRUE' : 'IS_FALSE',
  withdrawFee: network.feeRate,
  minWithdrawFee: network.leastFee,
  minWithdraw: network.leastWithdrawal,
  maxWithdraw: network.mostWithdrawal,
  minRecharge: network.leastDeposit,
  confirms: network.chain.confirms,
  arrivalTime: inLanguage(minutes(minutesOf(network.chain)), language),
  memoAddress: sharedAddress(network.protocol),
  ext: network.contract,
  browser: explorer(network.protocol, objectStore),
})
