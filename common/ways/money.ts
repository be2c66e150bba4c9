import { native, oneOf, optional, text, web } from './way'

/** What a member holds, and how it comes and goes. */
export const money = {
  /** The assets tab. */
  assets: native('/pages/exchange/property', { tab: optional(text) }),
  /** Between his own accounts; `type` is the one that it leaves. */
  transfer: native('/pages/exchange/transfer', { symbol: optional(text), type: optional(text) }),
  toMember: web('/withdraw/internal', { coinCode: text }),

  /** Chooses a coin, or begins with `symbol`. */
  deposit: web('/recharge', { symbol: optional(text) }),
  depositAddress: web('/rechargeForm', { coinCode: text, protocol: text }),

  withdraw: native('/pages/exchange/withdraw', { coin: optional(text) }),
  withdrawForm: native('/pages/exchange/withdrawForm', { coinCode: text }),
  withdrawn: native('/pages/exchange/withdrawFormFinish', {
    id: optional(text),
    from: optional(oneOf('', 'internal')),
  }),
  addressBook: web('/withdraw/address', { coin: optional(text) }),
  addressForm: web('/withdraw/address/push', { coin: text, id: optional(text) }),
}
