/*
 * Builds addresses for moving coins, some of native pages and some of web pages inside `webHost`.
 * The fields are checked when a page reads its query, not when the address is built, so a rejected
 * coin code arrives as an empty text, just like a missing one.
 */
import { code, native, oneOf, optional, text, web } from './route'

export const money = {
  assets: native('/pages/exchange/property', { tab: optional(text) }),
  /** Between the member's accounts. `type` is the source. */
  transfer: native('/pages/exchange/transfer', { symbol: optional(code), type: optional(text) }),
  toMember: web('/withdraw/internal', { coinCode: code }),

  /** Without `symbol`, the user chooses a coin first. */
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
