import type { Envelope } from '../backend/endpoint'
import { markets } from '../backend/markets'
import { call } from '../runtime/runtime'

export const usdtRate = async (currency = 'cny'): Promise<Envelope<number | string>> =>
  currency === 'usdt'
    ? { code: 0, data: '1', message: 'success', msg: 'success' }
    : call(markets.usdtRate, { currency })
