/*
 * Assembles the Japanese texts into the one object that loadTexts can find, since its glob matches
 * only files named shell.ts. The other files of this folder reach it through these imports; those
 * under web are not among them.
 */
import type * as en from '../en/shell'
import { account } from './account'
import { assets } from './assets'
import { codes } from './codes'
import { core } from './core'
import { dialogs } from './dialogs'
import { help } from './help'
import { home } from './home'
import { hosts } from './hosts'
import { markets } from './markets'
import { money } from './money'
import { news } from './news'
import { orders } from './orders'
import { pair } from './pair'
import { positions } from './positions'
import { promotion } from './promotion'
import { service } from './service'
import { share } from './share'
import { shared } from './shared'
import { spot } from './spot'
import { trading } from './trading'

/**
 * A later spread wins over an earlier one with the same key. service and share are nested, so
 * service.recharge is 入金 while recharge remains the group from money.ts.
 */
export const shell: typeof en.shell = {
  ...shared,
  ...core,
  ...codes,
  ...dialogs,
  ...account,
  ...assets,
  ...markets,
  ...money,
  ...news,
  ...orders,
  ...pair,
  ...positions,
  ...promotion,
  ...help,
  ...home,
  ...hosts,
  ...trading,
  ...spot,
  service,
  share,
}
