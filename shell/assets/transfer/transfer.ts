import type { WalletTransfer } from '@common/backend/wallets'
import { isNumeric, toNumberString } from '@common/numbers'
import { toDecimalOrZero, createDecimal, Decimal } from '@common/numbers/decimal'
import type { Market } from '@common/records/markets'
import { type DecimalValue, availableIn, type SpotWallet, type SwapWallet } from '@common/records/wallets'

export const otherAccount = { spot: 'contract', contract: 'spot' } as const

/** In USDT. */
export interface Funds {
  free: string
  inUse: DecimalValue
  /** The part of `free` that the exchange may need before the transfer is executed. */
  reserve?: Decimal
}

export interface Accounts extends Record<Market, Funds> {
  /** The contract account has no id. */
  spotWalletId: number
  picture?: string
}

const decimals = 8

type Contracts = Pick<SwapWallet, 'balance' | 'frozenBalance' | 'generalLedgerBonus' | 'imgUrl'> &
  Partial<Pick<SwapWallet, 'crossPrincipalBalance' | 'crossProfitAndLoss'>>

/** Largest expected price move during a request, as a share of the margin of crossed positions. */
const maxPriceMove = 0.02

/** Losses of crossed positions reduce the available balance. A current profit covers them first. */
function reserveFor({ crossPrincipalBalance: margin, crossProfitAndLoss: profit }: Contracts): Decimal {
  const maxLoss = toDecimalOrZero(margin).times(maxPriceMove)
  return Decimal.max(0, maxLoss.minus(Decimal.max(0, toDecimalOrZero(profit))))
}

export function accountsOf(
  spot: Pick<SpotWallet, 'id' | 'balance' | 'balanceStr' | 'frozenBalance'>,
  contract: Contracts,
): Accounts {
  // A bonus can only be traded with.
  const free = Decimal.max(
    0,
    toDecimalOrZero(contract.balance).minus(toDecimalOrZero(contract.generalLedgerBonus)),
  )
  return {
    spot: { free: toDecimalOrZero(availableIn(spot)).toFixed(), inUse: spot.frozenBalance },
    contract: {
      free: toNumberString(free, decimals),
      inUse: contract.frozenBalance,
      reserve: reserveFor(contract),
    },
    spotWalletId: spot.id,
    picture: contract.imgUrl,
  }
}

export const sourceFor = (type?: string): Market =>
  type === 'contract' || type === 'overview' ? 'spot' : 'contract'

export const maxAmount = ({ free, reserve = new Decimal(0) }: Funds): string =>
  toNumberString(Decimal.max(0, createDecimal(free).minus(reserve)), decimals)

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

export const endsTrial = (amount: Decimal, tips?: TrialTips): boolean =>
  tips?.validStatus === true &&
  tips.activityStatus === 1 &&
  isNumeric(tips.profitAmount) &&
  amount.greaterThan(tips.profitAmount)
