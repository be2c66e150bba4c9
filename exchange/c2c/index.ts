import type { NoticeKind } from '@common/backend/c2cSocket'
import type { Frame } from '../frame/frame'
import type { OwnCodes } from '../members/ownCodes'
import type { Members } from '../members/register'
import type { Coins } from '../money/coins'
import type { Journal } from '../money/journal'
import type { Mailbox } from '../platform/messages'
import { openAdBook } from './adBook'
import { adAnswers } from './ads'
import { appealAnswers } from './appeals'
import { openChannels } from './channels'
import type { MemberOf } from './channels'
import { openChat } from './chat'
import { fastTrades } from './fast'
import { inboxAnswers } from './inbox'
import { living } from './living'
import { openNotices } from './notices'
import type { NoticeDetails } from './notices'
import { openMarket } from './offers'
import { payeesArea } from './payees'
import { tradePictures } from './pictures'
import { tradePrices } from './prices'
import { isRunning, nameIn, openTradeBook, partnerOf } from './tradeBook'
import type { Trade } from './tradeBook'
import { tradersArea } from './traders'
import type { Trader } from './traders'
import { tradeAnswers } from './trades'

interface Dependencies {
  ledger: Journal
  members: Members
  codes: OwnCodes
  coins: Coins
  mailbox: Mailbox
  memberOf: MemberOf
  /** So many ads at least are on either side of the market. */
  adsOnEachSide?: number
}

export type C2c = ReturnType<typeof c2cArea>

/** Members buy coins from other people and sell to them. */
export function c2cArea(
  context: Frame,
  platform: Frame,
  { ledger, members, codes, coins, mailbox, memberOf, adsOnEachSide = 0 }: Dependencies,
) {
  const { clock } = context
  const traders = tradersArea(context, members)
  const prices = tradePrices(clock, coins)
  const payees = payeesArea(context, {
    codes,
    isInUse: ({ id }) => ads.all().some((ad) => ad.isOnline && ad.terms.payees.includes(id)),
  })
  const ads = openAdBook({ clock, ledger, payees, prices })
  const trades = openTradeBook(clock, ledger, ads)
  const channels = openChannels(context, memberOf)
  const notices = openNotices(context, channels)
  const chat = openChat(clock, channels, trades)

  adAnswers(context, { ledger, codes, traders, payees, ads, prices })
  tradeAnswers(context, { codes, traders, payees, ads, trades, chat, notices })
  appealAnswers(context, traders, trades)
  inboxAnswers(context, { mailbox, traders, trades, chat })
  tradePictures(platform)

  function tell(trade: Trade, to: Trader, kind: NoticeKind): void {
    if (!to.character)
      notices.tell(to.uid, kind, {
        from: nameIn(trade, partnerOf(trade, to)),
        orderNo: trade.no,
        buys: to === trade.buyer,
        onOwnAd: to === trade.merchant,
      })
  }
  trades.onStep((trade, step) => {
    if (step !== 'placed') notices.forget(trade.no)
    if (step === 'placed' && trade.merchant === trade.buyer) tell(trade, trade.buyer, 'transfer')
    if (step === 'paid') tell(trade, trade.seller, 'release')
  })
  chat.onSaid((trade, from) => tell(trade, partnerOf(trade, from), 'chat'))

  const market = living(context, { traders, payees, ads, trades, prices, chat })
  openMarket(traders, payees, ads, adsOnEachSide)

  return {
    traders,
    payees,
    prices,
    ads,
    trades,
    chat,
    /** Is the member in a trade, or does he offer one? */
    isOpenFor: (member: number) =>
      ads.all().some((ad) => ad.isOnline && ad.owner.id === member) ||
      trades.all().some((trade) => isRunning(trade) && [trade.buyer.id, trade.seller.id].includes(member)),
    fast: fastTrades({ traders, payees, ads, trades }),

    /** For the address of the faults. */
    control: {
      ...market,
      notice: (uid: string, kind: NoticeKind, details?: NoticeDetails) => notices.tell(uid, kind, details),
      visit: (member: number) => market.visit(traders.of(member)),
      /** All deadlines that run now pass at once. */
      passDeadlines: () => trades.all().filter(isRunning).forEach(trades.passDeadline),
    },
  }
}
