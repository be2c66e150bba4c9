import { hasValues, isFields } from './json'
import { isNumeric } from '../numbers'
import { readLists } from './lists'

/**
 * A figure in an answer: a number or, where 15 digits don't suffice, a decimal text. To reckon with it, make it a
 * `Decimal`.
 */
export type Figure = number | string

export interface SpotWallet {
  id: number
  coinId: string
  balance: Figure
  balanceStr?: string
  frozenBalance: Figure
  releaseBalance?: Figure
  coin: {
    unit: string
    name: string
    nameCn?: string
    imgUrl?: string
    quantityScale: number
    usdRate: Figure
    canRecharge: 0 | 1
    canWithdraw: 0 | 1
  }
}

const isWallet = (given: unknown): given is SpotWallet =>
  hasValues(given, 'coinId') && hasValues(given.coin, 'unit')

/** A member who owns nothing may have no list. */
export function readWallets(given: unknown): SpotWallet[] | undefined {
  const wallets = given ?? []
  return Array.isArray(wallets) ? wallets.filter(isWallet).map(withNames) : undefined
}

/** What is free in a wallet, to the last digit where the exchange writes it out. */
export const freeIn = ({ balanceStr, balance }: Pick<SpotWallet, 'balance' | 'balanceStr'>): Figure =>
  isNumeric(balanceStr) ? balanceStr : balance

/** A coin without a name is called by its code. */
const withNames = (wallet: SpotWallet): SpotWallet => {
  const { unit, name, nameCn } = wallet.coin
  return name && nameCn !== null
    ? wallet
    : { ...wallet, coin: { ...wallet.coin, name: name || unit, nameCn: nameCn ?? '' } }
}

/** The contract account, in USDT. */
export interface SwapWallet {
  balance: Figure
  usdtBalance: Figure
  realBalance: Figure
  frozenBalance: Figure
  principalBalance: Figure
  totalProfitAndLoss: Figure
  crossPrincipalBalance: Figure
  crossProfitAndLoss: Figure
  equity: Figure
  generalLedgerBonus: Figure
  trialFeePosition: Figure
  coinUnit: string
  imgUrl?: string
}

export interface WithdrawCoin {
  unit: string
  name: string
  withdrawScale: number
}

export interface CoinNetwork {
  coinName: string
  protocol: string
  protocolName: string
  isRecharge: 'IS_TRUE' | 'IS_FALSE'
  isWithdraw: 'IS_TRUE' | 'IS_FALSE'
  withdrawFee: Figure
  minWithdrawFee: Figure
  minWithdraw: Figure
  /** Empty where there is no limit. */
  maxWithdraw: Figure
  minRecharge: Figure
  confirms: number
  arrivalTime: string
  memoAddress?: string
  ext?: string
  browser?: string
}

/** All coins that come and go, with the networks on which they do. */
export interface CoinsAndNetworks {
  coinList: WithdrawCoin[]
  coinextList: CoinNetwork[]
}

const readCoins = readLists<CoinsAndNetworks>({
  coinList: ['unit', 'name'],
  coinextList: ['coinName', 'protocol'],
})

export function readCoinsAndNetworks(given: unknown): CoinsAndNetworks | undefined {
  const known = readCoins(given)
  return known && { ...known, coinextList: known.coinextList.map(withLimits) }
}

/** A network that names no fee takes none, and without a smallest amount every amount will do. */
const withLimits = (network: CoinNetwork): CoinNetwork => {
  const known = (figure: Figure) => (isNumeric(figure) ? figure : 0)
  return {
    ...network,
    protocolName: network.protocolName || network.protocol,
    withdrawFee: known(network.withdrawFee),
    minWithdrawFee: known(network.minWithdrawFee),
    minWithdraw: known(network.minWithdraw),
    maxWithdraw: isNumeric(network.maxWithdraw) ? network.maxWithdraw : '',
    minRecharge: known(network.minRecharge),
    confirms: Number(known(network.confirms)),
    arrivalTime: String(network.arrivalTime ?? ''),
  }
}

/** An entry of a member's address book. */
export interface SavedAddress {
  id: number
  address: string
  protocol: string
  protocolName: string
  tag?: string
}

interface ChainTransfer {
  id: number
  coinUnit: string
  money: Figure
  /** In seconds. */
  addTime: number
  protocolName: string
  address: string
  hash?: string
  scanUrl?: string
  reason?: string
  confirms: number
  nconfirms: number
  arrival?: string
}

export interface RechargeEntry extends ChainTransfer {
  /** Failed, not credited, credited. */
  status: -1 | 0 | 1
  arrivalTime?: number
}

export interface WithdrawEntry extends ChainTransfer {
  /** Rejected, in review, processing, sent, failed, cancelled. */
  status: -1 | 0 | 1 | 2 | 3 | 4
  fee: Figure
  realMoney: Figure
}

/** The member's accounts, by the numbers that bills name them with. */
export const accounts = { spot: 1, contract: 2, defi: 3, earn: 4 } as const
export type AccountKind = (typeof accounts)[keyof typeof accounts]

export interface BillRecord {
  createTime: number
  coinUnit: string
  exchangeName?: string
  tradeType: AccountKind
  firstLevelBillType: number
  secondLevelBillType: number
  secondLevelBillTypeName: string
  amount: Figure
  fee?: Figure
  chainFee?: Figure
  profitLoss?: Figure
  deductionFee?: Figure
  deductionFeeStr?: string
  deductionBonus?: number
  deductionBonusStr?: string
  couponType?: number
  trialFeeAmount?: Figure
  blindBoxTypeName?: string
  transferAccount?: string
  symbol?: string
  type?: number
}

export interface BillType {
  billType: number
  billTypeName: string
  childBillTypeList?: BillType[]
}

/** Half of the lists name their length, and half their pages. */
export interface Page<Entry> {
  content: Entry[]
  totalElements: number
}

/** Entries that can't be shown are left out. */
export const readPage =
  <Entry>(read: (given: unknown) => Entry | undefined) =>
  (given: unknown): Page<Entry> | undefined => {
    if (!isFields(given) || !('content' in given)) return undefined
    const { content = [], totalElements } = given
    if (!Array.isArray(content)) return undefined
    const entries = content.map(read).filter((entry) => entry !== undefined)
    return { content: entries, totalElements: Number(totalElements) || entries.length }
  }

export interface UploadSignature {
  accessid: string
  policy: string
  signature: string
  dir: string
  host: string
  expire: number
}
