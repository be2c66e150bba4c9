import { noticeChannels, type NoticeKind, type OrderNotice } from '@common/backend/c2cSocket'
import { hasValues } from '@common/records/json'
import { waitingTime } from '@common/verification/permissionCheck'
import type { ShellTexts } from '@common/texts'
import { interpolate } from '@common/texts/interpolate'
import { routes } from '@common/routes'

export type Notice = OrderNotice & { kind: NoticeKind }

const kinds = new Map<string, NoticeKind>(
  Object.entries(noticeChannels).map(([kind, channel]) => [channel, kind as NoticeKind]),
)

/** The notices in a message of the socket, which holds one or a list of them; none when it is about anything else. */
export function readNotices(message: unknown): Notice[] {
  // One that comes alone says whom it is for.
  const given: unknown[] = Array.isArray(message) ? message : hasValues(message, 'uId') ? [message] : []
  const kind = hasValues(given[0], 'channel') && kinds.get(String(given[0].channel))
  return kind ? given.filter(isNotice).map((notice) => ({ ...notice, kind })) : []
}

const isNotice = (value: unknown): value is OrderNotice => hasValues(value, 'otcOrderNo')

const isOwnAd = ({ orderRole }: Notice) => Number(orderRole) === 1

/** What the exchange says of the order behind a notice. */
export interface OrderFacts {
  sum: string
  /** For so many seconds nothing leaves the member's account. */
  lockedFor?: number
}

/** What the banner shows. The texts of strangers stay texts all the way. */
export function bannerOf(notice: Notice, t: ShellTexts, { sum, lockedFor }: OrderFacts = { sum: '' }) {
  const { kind, nickName, buyFlag } = notice
  const isOwn = isOwnAd(notice)
  const buys = Boolean(buyFlag) !== isOwn
  const [content, btnTxt, ad] = {
    chat: [buys ? t.noticationSellChat : t.noticationBuyChat, t.noticationreply, ''],
    release:
      lockedFor === undefined
        ? [isOwn ? t.noticationSellMechant : t.noticationSell, t.toSellCoin, t.noticationMechantSellEntrust]
        : [interpolate(t.paidDuringPause, waitingTime(lockedFor)), t.toSee, t.noticationMechantSellEntrust],
    transfer: [
      isOwn ? t.noticationBuyMechant : t.noticationBuy,
      t.noticationPay,
      t.noticaitonMechantBuyEntrust,
    ],
  }[kind]
  return {
    btnTxt,
    closeTxt: t.close,
    content: sum ? `${sum} · ${content}` : content,
    nickName: String(nickName ?? ''),
    /** 1 green, 2 red. */
    direction: buys ? 1 : 2,
    directionName: isOwn ? ad : '',
    /** 2: with the name of the ad. */
    type: isOwn && ad ? 2 : 1,
  }
}

/** Where it leads: to the chat or the order, as the buyer or the seller sees it. */
export const pageOf = ({
  kind,
  otcOrderNo,
  buyFlag,
}: Pick<Notice, 'kind' | 'otcOrderNo' | 'buyFlag'>): string => {
  const order = { orderNo: otcOrderNo, direction: buyFlag ? 0 : 1 } as const
  return kind === 'chat' ? routes.c2c.chat(order) : routes.c2c.order(order)
}
