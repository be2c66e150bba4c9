/*
 * Assembles the Vietnamese texts of the web app from shared modules and from those in the web
 * folder. Spread modules become flat keys, while the ones listed by name at the end stay groups,
 * so a text of tickets is read through web.tickets.
 */
import type * as en from '../en/web'
import { codes } from './codes'
import { help } from './help'
import { money } from './money'
import { orders } from './orders'
import { shared } from './shared'
import { about } from './web/about'
import { activity } from './web/activity'
import { bindings } from './web/bindings'
import { c2c } from './web/c2c'
import { c2cOrders } from './web/c2cOrders'
import { c2cTours } from './web/c2cTours'
import { desks, otcGuid } from './web/desks'
import { earn } from './web/earn'
import { entrance } from './web/entrance'
import { fastBuying } from './web/fastBuying'
import { finance } from './web/finance'
import { frame } from './web/frame'
import { fsTrade } from './web/fsTrade'
import { identity } from './web/identity'
import { invitations } from './web/invitations'
import { kyc } from './web/kyc'
import { listings } from './web/listings'
import { logout } from './web/logout'
import { messages } from './web/messages'
import { olderBills } from './web/olderBills'
import { orderDetail } from './web/orderDetail'
import { passwords } from './web/passwords'
import { payees } from './web/payees'
import { settings } from './web/settings'
import { speedExchange } from './web/speedExchange'
import { tickets } from './web/tickets'
import { transfers } from './web/transfers'
import { verifyP } from './web/verifyP'

/**
 * Order matters: when two spread modules have the same key, the later one wins, and the named
 * groups at the end win over any spread key. about is spread although it has a key about itself,
 * which therefore contributes a text and not a group. desks and otcGuid come from one module but
 * are placed differently.
 */
export const web: typeof en.web = {
  ...shared,
  ...money,
  ...orders,
  ...frame,
  ...codes,
  ...help,
  ...about,
  ...c2cOrders,
  ...c2cTours,
  ...payees,
  ...desks,
  ...fastBuying,
  ...earn,
  ...bindings,
  ...entrance,
  ...listings,
  ...messages,
  ...olderBills,
  ...orderDetail,
  ...passwords,
  ...settings,
  ...transfers,
  ...identity,
  ...invitations,
  activity,
  tickets,
  c2c,
  otcGuid,
  fsTrade,
  speedExchange,
  finance,
  verifyP,
  kyc,
  logout,
}
