import type { Page } from '../records/wallets'
import { get } from './endpoint'

/** Coins that members hold on chains, outside the exchange's own accounts. */
export const defi = {
  assets: get<{ pageNo?: number; pageSize?: number }, Page<{ symbol: string }>>('/defi/asset/page', {
    pageNo: 1,
    pageSize: 1000,
  }),
}
