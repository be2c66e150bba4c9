/*
 * Describes balances, networks, transfers and bills, and reads the responses that need checking.
 * Wallets and networks pass two stages: entries without their identifying fields are dropped, then
 * gaps in the remaining ones are filled, so the second stage can rely on the first. `readPage`
 * does the same job for paged lists in general, with the check of an entry supplied by its caller.
 * The readers return undefined for a response of the wrong shape, which differs from an empty
 * list.
 */
import { hasValues, isRecord } from './json'
import { isNumeric } from '../numbers'
import { listsParser } from './lists'

/**
 * A decimal in a response: a number, or a text where a number would lose digits. Convert it to a `Decimal` for calculations.
 */
export type DecimalValue = number | string

export interface SpotWallet {
  id: number
  coinId: string
  balance: DecimalValue
  /**
   * `availableIn` prefers this text to `balance` if it is numeric.
   */
  balanceStr?: string
  frozenBalance: DecimalValue
  releaseBalance?: DecimalValue
  coin: {
    unit: string
    name: string
    nameCn?: string
    imgUrl?: string
    quantityScale: number
    usdRate: DecimalValue
    canRecharge: 0 | 1
    canWithdraw: 0 | 1
  }
}

/**
 * A missing `coin` is rejected too, because `hasValues` returns false for anything but an object.
 */
const isWallet = (value: unknown): value is SpotWallet =>
  hasValues(value, 'coinId') && hasValues(value.coin, 'unit')

/** The response may lack the list if there are no wallets. */
export function readWallets(value: unknown): SpotWallet[] | undefined {
  const wallets = value ?? []
  // The filter has to run first: `withNames` destructures `wallet.coin` and would throw without
  // it.
  return Array.isArray(wallets) ? wallets.filter(isWallet).map(withNames) : undefined
}

/** Returns the available balance, with all digits if the response includes them as a text. */
export const availableIn = ({
  balanceStr,
  balance,
}: Pick<SpotWallet, 'balance' | 'balanceStr'>): DecimalValue => (isNumeric(balanceStr) ? balanceStr : balance)

/**
 * Falls back to the unit for an empty name, and to '' for a null `nameCn`. With the unit "BTC", a
 * name of '' becomes "BTC".
 */
const withNames = (wallet: SpotWallet): SpotWallet => {
  const { unit, name, nameCn } = wallet.coin
  // A complete wallet is returned as the same object; otherwise wallet and coin are copied, so the
  // response isn't changed. An undefined `nameCn` alone causes no copy, since the field is
  // optional.
  return name && nameCn !== null
    ? wallet
    : { ...wallet, coin: { ...wallet.coin, name: name || unit, nameCn: nameCn ?? '' } }
}

/** The contract account, in USDT. */
export interface SwapWallet {
  balance: DecimalValue
  usdtBalance: DecimalValue
  realBalance: DecimalValue
  frozenBalance: DecimalValue
  principalBalance: DecimalValue
  totalProfitAndLoss: DecimalValue
  crossPrincipalBalance: DecimalValue
  crossProfitAndLoss: DecimalValue
  equity: DecimalValue
  generalLedgerBonus: DecimalValue
  trialFeePosition: DecimalValue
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
  withdrawFee: DecimalValue
  minWithdrawFee: DecimalValue
  minWithdraw: DecimalValue
  /** Empty where there is no limit. */
  maxWithdraw: DecimalValue
  minRecharge: DecimalValue
  confirms: number
  arrivalTime: string
  memoAddress?: string
  ext?: string
  browser?: string
}

export interface CoinsAndNetworks {
  coinList: WithdrawCoin[]
  coinextList: CoinNetwork[]
}

/**
 * A null response gives two empty lists, but an object that lacks one of the lists is invalid as a
 * whole.
 */
const readCoins = listsParser<CoinsAndNetworks>({
  coinList: ['unit', 'name'],
  coinextList: ['coinName', 'protocol'],
})

export function readCoinsAndNetworks(value: unknown): CoinsAndNetworks | undefined {
  const coins = readCoins(value)
  // The limits are filled in here and not through the `mend` parameter of `listsParser`, which
  // would also run on the rows of `coinList`.
  return coins && { ...coins, coinextList: coins.coinextList.map(withLimits) }
}

/** Missing fees and minimums count as 0. */
const withLimits = (network: CoinNetwork): CoinNetwork => {
  // Returns a numeric text unchanged, so "0.00050" keeps its digits. Only `confirms` is converted
  // to a number afterwards.
  const numberOrZero = (decimal: DecimalValue) => (isNumeric(decimal) ? decimal : 0)
  // An unusable `maxWithdraw` becomes '' and not 0, because '' stands for no limit. The spread
  // comes first so that these values replace the received ones.
  return {
    ...network,
    protocolName: network.protocolName || network.protocol,
    withdrawFee: numberOrZero(network.withdrawFee),
    minWithdrawFee: numberOrZero(network.minWithdrawFee),
    minWithdraw: numberOrZero(network.minWithdraw),
    maxWithdraw: isNumeric(network.maxWithdraw) ? network.maxWithdraw : '',
    minRecharge: numberOrZero(network.minRecharge),
    confirms: Number(numberOrZero(network.confirms)),
    arrivalTime: String(network.arrivalTime ?? ''),
  }
}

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
  money: DecimalValue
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

export interface DepositRecord extends ChainTransfer {
  /** Failed, not credited, credited. */
  status: -1 | 0 | 1
  arrivalTime?: number
}

export interface WithdrawalRecord extends ChainTransfer {
  /** Rejected, in review, processing, sent, failed, cancelled. */
  status: -1 | 0 | 1 | 2 | 3 | 4
  fee: DecimalValue
  realMoney: DecimalValue
}

/** The ids of the user's accounts in bills. */
export const accounts = { spot: 1, contract: 2, defi: 3, earn: 4 } as const
/**
 * Derived from `accounts`, currently 1 to 4, so a new account there extends this type as well.
 */
export type AccountKind = (typeof accounts)[keyof typeof accounts]

export interface BillRecord {
  createTime: number
  coinUnit: string
  exchangeName?: string
  tradeType: AccountKind
  firstLevelBillType: number
  secondLevelBillType: number
  secondLevelBillTypeName: string
  amount: DecimalValue
  fee?: DecimalValue
  chainFee?: DecimalValue
  profitLoss?: DecimalValue
  deductionFee?: DecimalValue
  deductionFeeStr?: string
  deductionBonus?: number
  deductionBonusStr?: string
  couponType?: number
  trialFeeAmount?: DecimalValue
  blindBoxTypeName?: string
  transferAccount?: string
  symbol?: string
  type?: number
}

export interface BillType {
  billType: number
  billTypeName: string
  /**
   * Types nest: a child has the same form and may have children itself.
   */
  childBillTypeList?: BillType[]
}

export interface Page<Entry> {
  content: Entry[]
  totalElements: number
}

/** Returns a parser for a page of a list. It leaves out invalid entries. */
export const readPage =
  <Entry>(read: (value: unknown) => Entry | undefined) =>
  (value: unknown): Page<Entry> | undefined => {
    // A response without `content` is invalid rather than empty.
    if (!isRecord(value) || !('content' in value)) return undefined
    // The default replaces only undefined. A null `content` stays null and fails the list check
    // below.
    const { content = [], totalElements } = value
    if (!Array.isArray(content)) return undefined
    const entries = content.map(read).filter((entry) => entry !== undefined)
    // The received total may count entries beyond this page and those left out above. If it is
    // missing, 0 or not numeric, the entries kept are counted: of 10 entries with one invalid, a
    // total of "57" gives 57, and a missing one 9.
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
