import { dataOf } from '../async/outcome'
import { contracts } from '../backend/contracts'
import { type Envelope, isRecord } from '../backend/endpoint'
import { markets } from '../backend/markets'
import { wallets } from '../backend/wallets'
import { call } from '../runtime/runtime'
import type { AmountUnit } from '../records/orders'

/** How the exchange counts contracts for this member: it says so with his holdings of any of them. */
export async function readContractUnit(): Promise<AmountUnit | undefined> {
  const terms = await call(markets.contractSymbolInfo, { symbol: 'BTC/USDT' })
  if (!isRecord(terms)) return undefined
  return (await dataOf(call(wallets.contractAssetsDetail, { contractCoinId: terms.id })))?.unitType
}

/** Has it count in another one. */
export const saveContractUnit = (unitType: AmountUnit): Promise<Envelope> =>
  call(contracts.setUnit, { unitType })
