/*
 * Turns raw messages into notices with a kind, and notices into what the user sees: the data of a
 * banner and the address of the page behind it. The kind comes from the message's channel and
 * later picks the texts and the page. Nothing here keeps state, so the same notice can be turned
 * into a banner again.
 */
import { noticeChannels, type NoticeKind, type OrderNotice } from '@common/backend/c2cSocket'
import { hasValues } from '@common/records/json'
import { waitingTime } from '@common/verification/permissionCheck'
import type { ShellTexts } from '@common/texts'
import { interpolate } from '@common/texts/interpolate'
import { routes } from '@common/routes'

export type Notice = OrderNotice & { kind: NoticeKind }

/**
 * The channels turned round, to look up the kind by the channel's name.
 */
const kinds = new Map<string, NoticeKind>(
  Object.entries(noticeChannels).map(([kind, channel]) => [channel, kind as NoticeKind]),
)

/** A message holds one notice or a list. Returns none for other messages. */
export function parseNotices(message: unknown): Notice[] {
  // A single notice must name its member.
  const entries: unknown[] = Array.isArray(message) ? message : hasValues(message, 'uId') ? [message] : []
  // The first entry decides for the whole list, as the others may leave out the channel. If its
  // channel is missing or unknown, the list gives no notices.
  const kind = hasValues(entries[0], 'channel') && kinds.get(String(entries[0].channel))
  return kind ? entries.filter(isNotice).map((notice) => ({ ...notice, kind })) : []
}

const isNotice = (value: unknown): value is OrderNotice => hasValues(value, 'otcOrderNo')

/**
 * The role may be a number or text. A missing one becomes NaN and counts as not the user's own ad.
 */
const isOwnAd = ({ orderRole }: Notice) => Number(orderRole) === 1

export interface OrderFacts {
  sum: string
  /** Remaining time of a withdrawal lock. */
  lockedSeconds?: number
}

/** The panel renders all of it as plain text. */
export function createBannerData(
  notice: Notice,
  t: ShellTexts,
  { sum, lockedSeconds }: OrderFacts = { sum: '' },
) {
  const { kind, nickName, buyFlag } = notice
  const isOwn = isOwnAd(notice)
  const isOtherBuying = Boolean(buyFlag) !== isOwn
  // Text, button and name of the ad. A chat has no such name, so it keeps type 1 even on the
  // user's own ad.
  const [content, btnTxt, ad] = {
    chat: [isOtherBuying ? t.noticationSellChat : t.noticationBuyChat, t.noticationreply, ''],
    release:
      lockedSeconds === undefined
        ? [isOwn ? t.noticationSellMechant : t.noticationSell, t.toSellCoin, t.noticationMechantSellEntrust]
        : [
            interpolate(t.paidDuringPause, waitingTime(lockedSeconds)),
            t.toSee,
            t.noticationMechantSellEntrust,
          ],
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
    /** 1 is green, 2 is red. */
    direction: isOtherBuying ? 1 : 2,
    directionName: isOwn ? ad : '',
    /** 2 shows the name of the ad. */
    type: isOwn && ad ? 2 : 1,
  }
}

export const noticePage = ({
  kind,
  otcOrderNo,
  buyFlag,
}: Pick<Notice, 'kind' | 'otcOrderNo' | 'buyFlag'>): string => {
  const order = { orderNo: otcOrderNo, direction: buyFlag ? 0 : 1 } as const
  return kind === 'chat' ? routes.c2c.chat(order) : routes.c2c.order(order)
}
