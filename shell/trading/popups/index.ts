import type { ContractSymbol, Market, Pair } from '@common/records/markets'
import type { AmountUnit } from '@common/records/orders'
import type { DecimalValue, SwapWallet } from '@common/records/wallets'
import { popup } from '../../views/popups'
import type { OrderInfo } from '../orderRows'

export const tradingPopups = {
  /** What else can be done with a pair. */
  menu: popup<{ pageType: Market; symbol: Pair }>('/pages/exchange/components/trade/bottomCom'),
  /** An order once more before it leaves. The answer says whether such questions are to end. */
  order: popup<{ type: Market; orderInfo: OrderInfo }, boolean>('/pages/exchange/components/trade/order'),
  /** Where more of a pair's coin comes from, for the spot account or the one of contracts. */
  funds: popup<{ symbol?: Pair; type?: 'cash' | 'contract' }>('/pages/exchange/components/trade/wallet'),
  /** In which unit amounts are typed: on the contract tab contracts, coins or USDT; on the spot tab USDT or coins. */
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
      /** In force now. */
      level?: DecimalValue
      /** "1,20": the last one is the highest. */
      levelList: string
    },
    number | string
  >('/pages/exchange/components/trade/level-new', { eventName: 'level_change' }),
  /** 0: crossed, 1: isolated. */
  marginMode: popup<{ type?: 0 | 1 }, 0 | 1>('/pages/exchange/components/trade/contract-type', {
    eventName: 'ordertype_change',
  }),
  terms: popup<{ id: number; content: string }, true>('/pages/exchange/components/trade/protocol', {
    eventName: 'sign_protocol',
  }),
  guide: popup('/pages/exchange/components/trade/step', { eventName: 'step_finish' }),
}
