import { dataOf } from '../async/outcome'
import { contracts } from '../backend/contracts'
import { type Envelope, isBareRecord } from '../backend/endpoint'
import { markets } from '../backend/markets'
import { wallets } from '../backend/wallets'
import { call } from '../runtime/runtime'
import type { AmountUnit } from '../records/orders'

/** Fetches the member's unit for contract amounts. The exchange only sends it with a wallet, so any contract will do. */
export async function readContractUnit(): Promise<AmountUnit | undefined> {
  const terms = await call(markets.contractSymbolInfo, { symbol: 'BTC/USDT' })
  if (!isBareRecord(terms)) return undefined
  return (await dataOf(call(wallets.contractWallet, { contractCoinId: terms.id })))?.unitType
}

export const saveContractUnit = (unitType: AmountUnit): Promise<Envelope> =>
  call(contracts.setUnit, { unitType })
