import { code, native, oneOf, optional, text, web } from './way'

/** What a member holds, and how it comes and goes. */
export const money = {
  /** The assets tab. */
  assets: native('/pages/exchange/property', { tab: optional(text) }),
  /** Between his own accounts; `type` is the one that it leaves. */
  transfer: native('/pages/exchange/transfer', { symbol: optional(code), type: optional(text) }),
  toMember: web('/withdraw/internal', { coinCode: code }),

  /** Chooses a coin, or begins with `symbol`. */
  deposit: web('/recharge', { symbol: optional(code) }),
  depositAddress: web('/rechargeForm', { coinCode: code, protocol: text }),

  withdraw: native('/pages/exchange/withdraw', { coin: optional(code) }),
  withdrawForm: native('/pages/exchange/withdrawForm', { coinCode: code }),
  withdrawn: native('/pages/exchange/withdrawFormFinish', {
    id: optional(text),
    from: optional(oneOf('', 'internal')),
  }),
  addressBook: web('/withdraw/address', { coin: optional(code) }),
  addressForm: web('/withdraw/address/push', { coin: code, id: optional(text) }),
}
