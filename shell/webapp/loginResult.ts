import type { Gift, LoginResult } from '@common/runtime/bridge'
import { addressOf } from '@common/routes'
import { pages } from '@kit'
import { parseRecord } from '@common/records/json'
import { textField } from './messages'

declare module '@kit/bus' {
  interface BusEvents {
    /** A red packet was paid out. */
    show_activity_gift: Gift
    /** A newcomer has registered and can earn the rewards of new members. */
    show_activity_register: void
  }
}

/** What a page hands over at the end of a log-in. Missing parts are empty. */
export function parseLoginResult(fields: { readonly [Name in keyof LoginResult]?: unknown }) {
  const { token, id, key, toUrl, redPacketData } = fields
  return {
    session: { token: textField(token), id: textField(id), key: textField(key) },
    /** Where the log-in was to lead. */
    route: textField(toUrl),
    gift: readGift(textField(redPacketData)),
  }
}

/** Leaves the log-in for a screen of the web half. */
export const openAfterLogin = (route: string) => pages.replace(addressOf(route))

/** What the member has got out of a red packet, if there was anything. */
function readGift(redPacketData: string): Gift | undefined {
  const { amount, coin } = parseRecord<Partial<Gift>>(redPacketData) ?? {}
  return amount === undefined || !coin ? undefined : { amount, coin }
}
