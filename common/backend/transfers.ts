import { listsParser, parseTexts } from '../records/lists'
import type { DecimalValue, SavedAddress } from '../records/wallets'
import { queryForm, form, get } from './endpoint'

/** Addresses that a member withdraws to. */
export const addressBook = {
  /** Of a coin, or the one entry with an `id`. */
  list: queryForm<
    { pageNo?: number; pageSize?: number; chainSymbol?: string; id?: number | string },
    { records: SavedAddress[]; pages: number }
  >('/uc/withdraw-address-book/page', {
    defaults: { pageNo: 1, pageSize: 50 },
    parse: listsParser({ records: ['id', 'address'] }),
  }),
  add: form<NewAddress>('/uc/withdraw-address-book/add', { tracking: 'once' }),
  edit: form<NewAddress & { id: number | string }>('/uc/withdraw-address-book/edit', {
    tracking: 'lastWins',
  }),
  remove: form<{ id: number | string }>('/uc/withdraw-address-book/delete', { tracking: 'once' }),
}

export interface NewAddress {
  address: string
  /** The coin's code. */
  chainSymbol: string
  protocol?: string
  /** The member's own words for it. */
  tag?: string
}

/** Addresses for deposits, and money that goes from member to member. */
export const transfers = {
  popularCoins: get<object, string[]>('/uc/recharge/popular-coins', { parse: parseTexts }),
  /** Nothing is answered while the member has no address on that network. */
  readAddress: queryForm<{ protocol: string }, { address: string }>('/uc/recharge/address-read'),
  createAddress: form<{ protocol: string }, { address: string }>('/uc/recharge/address-create'),

  /** `monthAmount` is what the member has sent this month; without a limit `maxAmount` is 0. */
  fee: get<
    { coinName: string },
    { fee: DecimalValue; minAmount: DecimalValue; maxAmount: DecimalValue; monthAmount: DecimalValue }
  >('/uc/internal-transfer/fee'),
  sendCode: form<{ type: 1 | 2 }>('/uc/internal-transfer/code'),
  check: form<InternalTransfer>('/uc/internal-transfer/check'),
  create: form<InternalTransfer>('/uc/internal-transfer/create', {
    tracking: 'repeatable',
    movesMoney: true,
  }),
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
