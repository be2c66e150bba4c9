import type { Envelope } from '../backend/endpoint'
import { markets } from '../backend/markets'
import { call } from '../runtime/runtime'

/** Units of a currency for one USDT. One USDT is always worth one USDT: the exchange isn't asked. */
export const usdtRate = async (currency = 'cny'): Promise<Envelope<number | string>> =>
  currency === 'usdt'
    ? { code: 0, data: '1', message: 'success', msg: 'success' }
    : call(markets.usdtRate, { currency })
