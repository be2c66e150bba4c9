import type { Envelope } from '@common/backend/endpoint'
import { markets } from '@common/backend/markets'
import { call } from '../requests/exchange'

/** Units of a currency for one USDT. One USDT is always worth one USDT: nobody is asked. */
export const usdtRate = async (currency = 'cny'): Promise<Envelope<number | string>> =>
  currency === 'usdt'
    ? { code: 0, data: '1', message: 'success', msg: 'success' }
    : call(markets.usdtRate, { currency })
