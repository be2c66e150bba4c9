/*
 * Builds addresses for lists of past movements and orders. Native pages get their values as a
 * plain query, web pages as extra parameters behind `page` of `webHost`.
 */
import { native, oneOf, optional, text, web } from './route'

/**
 * The order matters: a missing or unknown `type` is read as the first choice, so such a link shows
 * withdrawals.
 */
const chain = oneOf('withdraw', 'recharge')

/**
 * In `order`, `entrustNum` moves into the path and leaves the query: 5 with `tradeType` 1 and
 * `orderId` 9 gives "page=entrust/5&tradeType=1&orderId=9".
 */
export const records = {
  /** Deposits or withdrawals. */
  chain: native('/pages/exchange/exchangeRecord', { type: chain }),
  chainEntry: native('/pages/exchange/exchangeDetail', { id: text, type: chain }),
  /** The same two as web pages. */
  chainOnWeb: web('/exchangeRecord', { type: chain }),
  chainEntryOnWeb: web('/exchangeDetail', { id: text, type: chain }),

  bills: web('/overviewBill', {
    tradeType: optional(oneOf('', 'spot', 'contract', 'defi', 'financial')),
    /** Preselects a type of bill. */
    secondType: optional(text),
  }),
  billsOf: native('/pages/exchange/bill', { type: text }),
  menu: native('/pages/exchange/record', { type: oneOf('contract', 'spot') }),
  menuOnWeb: web('/record', { type: optional(oneOf('', 'cash')) }),
  // Older lists, replaced by `bills`.
  spotBills: web('/cashBill'),
  contractBills: web('/contractBill'),
  marginBills: web('/leverageBill'),
  transfers: web('/transferRecord'),

  /** `tradeType` 1: spot, 2: contract. */
  order: web('/entrust/:entrustNum', {
    entrustNum: text,
    tradeType: oneOf(1, 2),
    orderId: text,
    entrustDate: optional(text),
  }),
}
