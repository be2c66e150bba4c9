import { account } from './account'
import { activities } from './activities'
import { c2c } from './c2c'
import { desks } from './desks'
import { earn } from './earn'
import { auth } from './auth'
import { help } from './help'
import { markets } from './markets'
import { messages } from './messages'
import { money } from './money'
import { records } from './records'
import { security } from './security'
import { trading } from './trading'
import { webHost } from './route'

/** Converts the route of a web page, which comes from a banner or a message, to its address: "/c2c?tab=order". */
export function addressOf(route: string): string {
  const [path = '', ...query] = route.replace(/^\//, '').split(/[?&]/)
  const host = [auth.login, auth.register].find((page) => page.path === `/${path}`)
  return host
    ? [host(), query.join('&')].filter(Boolean).join('?')
    : [`${webHost}?page=${path}`, ...query].join('&')
}

/**
 * The routes of all pages of the app, native and web. Each creates the address of its page, and parses the query there:
 *
 *     pages.open(routes.c2c.chat({ orderNo, direction: 0 }))
 *     const { orderNo } = useQuery(routes.c2c.chat)
 */
export const routes = {
  account,
  activities,
  c2c,
  desks,
  earn,
  auth,
  help,
  markets,
  messages,
  money,
  records,
  security,
  trading,
}
