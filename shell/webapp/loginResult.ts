import type { Gift, LoginResult } from '@common/runtime/bridge'
import { addressOf } from '@common/routes'
import { pages } from '@kit'
import { parseRecord } from '@common/records/json'
import { textField } from './messages'

declare module '@kit/bus' {
  interface BusEvents {
    /** A red packet was paid out. */
    show_activity_gift: Gift
    /** A new member has registered and can earn rewards. */
    show_activity_register: void
  }
}

export function parseLoginResult(fields: { readonly [Name in keyof LoginResult]?: unknown }) {
  const { token, id, key, toUrl, redPacketData } = fields
  return {
    session: { token: textField(token), id: textField(id), key: textField(key) },
    /** The screen that the login was needed for. */
    route: textField(toUrl),
    gift: parseGift(textField(redPacketData)),
  }
}

export const openAfterLogin = (route: string) => pages.replace(addressOf(route))

function parseGift(redPacketData: string): Gift | undefined {
  const { amount, coin } = parseRecord<Partial<Gift>>(redPacketData) ?? {}
  return amount === undefined || !coin ? undefined : { amount, coin }
}
