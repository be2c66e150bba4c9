import type { ContractSymbol, Market, Pair } from '@common/records/markets'
import type { AmountUnit } from '@common/records/orders'
import type { DecimalValue, SwapWallet } from '@common/records/wallets'
import { popup } from '../../views/popups'
import type { OrderInfo } from '../orderRows'

export const tradingPopups = {
  menu: popup<{ pageType: Market; symbol: Pair }>('/pages/exchange/components/trade/bottomCom'),
  /** Results in whether confirmations are turned off. */
  order: popup<{ type: Market; orderInfo: OrderInfo }, boolean>('/pages/exchange/components/trade/order'),
  funds: popup<{ symbol?: Pair; type?: 'cash' | 'contract' }>('/pages/exchange/components/trade/wallet'),
  /** The unit of amounts: contracts, coins or USDT for contracts; USDT or coins for spot orders. */
  unit: popup<{ type: AmountUnit; coin?: string; tradeType?: 'swap' | 'spot' }, AmountUnit>(
    '/pages/exchange/components/trade/unit-swtich',
    {
      eventName: 'selectUnitChange',
    },
  ),

  leverage: popup<
    {
      symbolInfo: Partial<ContractSymbol>
      assetsInfo?: Partial<SwapWallet>
      symbolPrice?: DecimalValue
      /** The current leverage. */
      level?: DecimalValue
      /** "1,20": the last number is the maximum. */
      levelList: string
    },
    number | string
  >('/pages/exchange/components/trade/level-new', { eventName: 'level_change' }),
  /** 0 for cross margin, 1 for isolated. */
  marginMode: popup<{ type?: 0 | 1 }, 0 | 1>('/pages/exchange/components/trade/contract-type', {
    eventName: 'ordertype_change',
  }),
  terms: popup<{ id: number; content: string }, true>('/pages/exchange/components/trade/protocol', {
    eventName: 'sign_protocol',
  }),
  guide: popup('/pages/exchange/components/trade/step', { eventName: 'step_finish' }),
}
