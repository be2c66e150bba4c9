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
import { webHost } from './way'

/**
 * The address of a web screen whose route has come as text, from a banner, a message or the page before: "/c2c?tab=order".
 */
export function addressOf(route: string): string {
  const [path = '', ...query] = route.replace(/^\//, '').split(/[?&]/)
  const host = [auth.login, auth.register].find((way) => way.path === `/${path}`)
  return host
    ? [host(), query.join('&')].filter(Boolean).join('?')
    : [`${webHost}?page=${path}`, ...query].join('&')
}

/**
 * The ways to all screens of the app, native or not, a file for each subject. Both halves go them alike:
 *
 *     pages.open(ways.c2c.chat({ orderNo, direction: 0 }))
 *
 * and the screen reads its query through the same entry: `const { orderNo } = useQuery(states.c2c.chat)`.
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
