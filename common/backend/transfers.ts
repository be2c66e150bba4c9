import type { Decimal } from '../records/wallets'
import { form, get } from './endpoint'

/** Addresses for deposits, and money that goes from member to member. */
export const transfers = {
  popularCoins: get<object, string[]>('/uc/recharge/popular-coins'),
  /** Nothing is answered while the member has no address on that network. */
  readAddress: form<{ protocol: string }, { address: string }>('/uc/recharge/address-read'),
  createAddress: form<{ protocol: string }, { address: string }>('/uc/recharge/address-create'),

  fee: get<
    { coinName: string },
    { fee: Decimal; minAmount: Decimal; maxAmount: Decimal; monthAmount: Decimal }
  >('/uc/internal-transfer/fee'),
  sendCode: form<{ type: 1 | 2 }>('/uc/internal-transfer/code'),
  check: form<InternalTransfer>('/uc/internal-transfer/check'),
  create: form<InternalTransfer>('/uc/internal-transfer/create'),
}

export interface InternalTransfer {
  /** Which of the fields below names the receiver. */
  way: 'phone' | 'email' | 'uid'
  areaCode?: string
  mobile?: string
  email?: string
  uid?: string
  coinName: string
  amount: string
  remark?: string
  emailCode?: string
  googleCode?: string
  mobileCode?: string
  phoneCode?: string
}
