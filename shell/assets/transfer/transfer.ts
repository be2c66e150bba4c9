import type { WalletTransfer } from '@common/backend/wallets'
import { isNumeric, toNumberString } from '@common/numbers'
import { toDecimalOrZero, createDecimal, Decimal } from '@common/numbers/decimal'
import type { Market } from '@common/records/markets'
import { type DecimalValue, availableIn, type SpotWallet, type SwapWallet } from '@common/records/wallets'

export const otherAccount = { spot: 'contract', contract: 'spot' } as const

/** USDT that may leave an account, and those that orders and positions hold there. */
export interface Funds {
  free: string
  inUse: DecimalValue
  /** Of what is free, so much may be needed by the time that the exchange moves the rest. */
  room?: Decimal
}

export interface Accounts extends Record<Market, Funds> {
  /** Names the spot side of a transfer; the contract account has no such name. */
  spotWalletId: number
  /** Of USDT. */
  picture?: string
}

const scale = 8

type Contracts = Pick<SwapWallet, 'balance' | 'frozenBalance' | 'generalLedgerBonus' | 'imgUrl'> &
  Partial<Pick<SwapWallet, 'crossPrincipalBalance' | 'crossProfitAndLoss'>>

/** Of the margin of crossed positions: their price hardly moves them by more while a request is on its way. */
const largestStep = 0.02

/** What crossed positions lose is taken from what is free, and once they are losing, each step of their price counts. */
function roomFor({ crossPrincipalBalance: margin, crossProfitAndLoss: profit }: Contracts): Decimal {
  const step = toDecimalOrZero(margin).times(largestStep)
  return Decimal.max(0, step.minus(Decimal.max(0, toDecimalOrZero(profit))))
}

export function accountsOf(
  spot: Pick<SpotWallet, 'id' | 'balance' | 'balanceStr' | 'frozenBalance'>,
  contract: Contracts,
): Accounts {
  // A bonus is there to trade with, and never leaves.
  const free = Decimal.max(
    0,
    toDecimalOrZero(contract.balance).minus(toDecimalOrZero(contract.generalLedgerBonus)),
  )
  return {
    spot: { free: toDecimalOrZero(availableIn(spot)).toFixed(), inUse: spot.frozenBalance },
    contract: { free: toNumberString(free, scale), inUse: contract.frozenBalance, room: roomFor(contract) },
    spotWalletId: spot.id,
    picture: contract.imgUrl,
  }
}

/** A member who comes from futures or from the overview brings USDT there, any other takes them back. */
export const sourceFor = (type?: string): Market =>
  type === 'contract' || type === 'overview' ? 'spot' : 'contract'

/** All that can leave an account, as the field takes it. */
export const wholeAmount = ({ free, room = new Decimal(0) }: Funds): string =>
  toNumberString(Decimal.max(0, createDecimal(free).minus(room)), scale)

export const transferOf = (amount: Decimal, source: Market, { spotWalletId }: Accounts): WalletTransfer => ({
  unit: 'USDT',
  amount: amount.toFixed(),
  ...(source === 'spot'
    ? { from: 0, to: 1, fromWalletId: spotWalletId }
    : { from: 1, to: 0, toWalletId: spotWalletId }),
})

export interface TrialTips {
  validStatus: boolean
  activityStatus: number
  profitAmount: DecimalValue
}

/** Would so much, taken out of the contract account, end a trial that the exchange pays for? */
export const endsTrial = (amount: Decimal, tips?: TrialTips): boolean =>
  tips?.validStatus === true &&
  tips.activityStatus === 1 &&
  isNumeric(tips.profitAmount) &&
  amount.greaterThan(tips.profitAmount)
