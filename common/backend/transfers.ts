import { listsParser, parseTexts } from '../records/lists'
import type { DecimalValue, SavedAddress } from '../records/wallets'
import { queryForm, form, get } from './endpoint'

export const addressBook = {
  /** The addresses of a coin, or one address by its `id`. */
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
  tag?: string
}

export const transfers = {
  popularCoins: get<object, string[]>('/uc/recharge/popular-coins', { parse: parseTexts }),
  /** Without data if the member has no address on that network yet. */
  readAddress: queryForm<{ protocol: string }, { address: string }>('/uc/recharge/address-read'),
  createAddress: form<{ protocol: string }, { address: string }>('/uc/recharge/address-create'),

  /** `monthAmount`: sent by the member this month. `maxAmount` is 0 if there is no limit. */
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
  /** Which of the fields below identifies the recipient. */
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
