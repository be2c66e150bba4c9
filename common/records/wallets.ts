import { hasValues } from '../json'

/** Amounts may arrive as numbers or, where 15 digits don't suffice, as decimal texts. */
export type Decimal = number | string

export interface SpotWallet {
  id: number
  coinId: string
  balance: Decimal
  balanceStr?: string
  frozenBalance: Decimal
  releaseBalance?: Decimal
  coin: {
    unit: string
    name: string
    nameCn?: string
    imgUrl?: string
    quantityScale: number
    usdRate: Decimal
    canRecharge: 0 | 1
    canWithdraw: 0 | 1
  }
}

const isWallet = (given: unknown): given is SpotWallet =>
  hasValues(given, 'coinId', 'balance') && hasValues(given.coin, 'unit')

/** Who owns nothing may have no list. */
export function readWallets(given: unknown): SpotWallet[] | undefined {
  const wallets = given ?? []
  return Array.isArray(wallets) ? wallets.filter(isWallet) : undefined
}

/** The contract account, in USDT. */
export interface SwapWallet {
  balance: Decimal
  usdtBalance: Decimal
  realBalance: Decimal
  frozenBalance: Decimal
  principalBalance: Decimal
  totalProfitAndLoss: Decimal
  crossPrincipalBalance: Decimal
  crossProfitAndLoss: Decimal
  equity: Decimal
  generalLedgerBonus: Decimal
  trialFeePosition: Decimal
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
  withdrawFee: Decimal
  minWithdrawFee: Decimal
  minWithdraw: Decimal
  maxWithdraw: Decimal
  minRecharge: Decimal
  confirms: number
  arrivalTime: string
  memoAddress?: string
  ext?: string
  browser?: string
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
  money: Decimal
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
  fee: Decimal
  realMoney: Decimal
}

/** The member's accounts, by the numbers that bills name them with. */
export const accounts = { spot: 1, contract: 2, defi: 3, earn: 4 } as const
export type AccountKind = (typeof accounts)[keyof typeof accounts]

export interface BillRecord {
  createTime: number | string
  coinUnit: string
  exchangeName?: string
  tradeType: AccountKind
  firstLevelBillType: number
  secondLevelBillType: number
  secondLevelBillTypeName: string
  amount: Decimal
  fee?: Decimal
  chainFee?: Decimal
  profitLoss?: Decimal
  deductionFee?: number
  deductionFeeStr?: string
  deductionBonus?: number
  deductionBonusStr?: string
  couponType?: number
  trialFeeAmount?: Decimal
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
    const { content, totalElements }: Partial<Page<unknown>> = Object(given)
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
