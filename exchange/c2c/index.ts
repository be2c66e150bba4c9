/*
 * Builds the member-to-member market and joins its parts. The books for payment methods, ads and
 * trades come first, as the member calls, notices and bots all work on these same instances. Trade
 * steps and chat messages are turned into notices here, so the trade book and the chat needn't
 * know who is told what. The returned object gives the rest of the exchange the books, a check for
 * open business and controls to push the market along.
 */
import type { NoticeKind } from '@common/backend/c2cSocket'
import type { ExchangeContext } from '../core/context'
import type { AccountCodes } from '../members/accountCodes'
import type { Members } from '../members/register'
import type { Coins } from '../money/coins'
import type { Ledger } from '../money/journal'
import type { Mailbox } from '../platform/messages'
import { createAdBook } from './adBook'
import { serveAds } from './ads'
import { serveAppeals } from './appeals'
import { createChannels } from './channels'
import type { MemberOf } from './channels'
import { createChat } from './chat'
import { createFastTrades } from './fast'
import { serveInbox } from './inbox'
import { runBots } from './botActions'
import { createNotices } from './notices'
import type { NoticeDetails } from './notices'
import { placeBotAds } from './offers'
import { servePaymentMethods } from './paymentMethods'
import { servePictures } from './pictures'
import { createPrices } from './prices'
import { isRunning, nameIn, createTradeBook, partnerOf } from './tradeBook'
import type { Trade } from './tradeBook'
import { serveTraders } from './traders'
import type { Trader } from './traders'
import { serveTrades } from './trades'

interface Dependencies {
  ledger: Ledger
  members: Members
  codes: AccountCodes
  coins: Coins
  mailbox: Mailbox
  memberOf: MemberOf
  /**
   * The least number of USDT ads on each side, as long as a bot trades on that side. With 0 each
   * of those bots places one.
   */
  minAdsPerSide?: number
}

export type C2c = ReturnType<typeof serveC2c>

export function serveC2c(
  context: ExchangeContext,
  platform: ExchangeContext,
  { ledger, members, codes, coins, mailbox, memberOf, minAdsPerSide = 0 }: Dependencies,
) {
  const { clock } = context
  const traders = serveTraders(context, members)
  const prices = createPrices(clock, coins)
  const paymentMethods = servePaymentMethods(context, {
    codes,
    // ads is declared only further down, so this may run only after createAdBook has returned; an
    // earlier call would throw. An ad that is offline doesn't hold on to its payment methods.
    isInUse: ({ id }) => ads.all().some((ad) => ad.isOnline && ad.terms.paymentMethods.includes(id)),
  })
  const ads = createAdBook({ clock, ledger, paymentMethods, prices })
  const trades = createTradeBook(clock, ledger, ads)
  const channels = createChannels(context, memberOf)
  const notices = createNotices(context, channels)
  const chat = createChat(clock, channels, trades)

  serveAds(context, { ledger, codes, traders, paymentMethods, ads, prices })
  serveTrades(context, { codes, traders, paymentMethods, ads, trades, chat, notices })
  serveAppeals(context, traders, trades)
  serveInbox(context, { mailbox, traders, trades, chat })
  // The pictures are served in the platform's context, unlike the calls above.
  servePictures(platform)

  function notify(trade: Trade, to: Trader, kind: NoticeKind): void {
    // Bots get no notices; they follow the trades by other means.
    if (!to.bot)
      notices.notify(to.uid, kind, {
        from: nameIn(trade, partnerOf(trade, to)),
        orderNo: trade.no,
        buys: to === trade.buyer,
        onOwnAd: to === trade.merchant,
      })
  }
  // The old notices of the order go first. The other way round, a release notice would be removed
  // as soon as it was made.
  trades.onStep((trade, step) => {
    if (step !== 'placed') notices.remove(trade.no)
    // A buyer who took an ad has just placed the order himself. Only a buyer whose own ad was
    // taken has to be told that a payment is due.
    if (step === 'placed' && trade.merchant === trade.buyer) notify(trade, trade.buyer, 'transfer')
    if (step === 'paid') notify(trade, trade.seller, 'release')
  })
  chat.onSent((trade, from) => notify(trade, partnerOf(trade, from), 'chat'))

  const market = runBots(context, { traders, paymentMethods, ads, trades, prices, chat })
  placeBotAds(traders, paymentMethods, ads, minAdsPerSide)

  return {
    traders,
    paymentMethods,
    prices,
    ads,
    trades,
    chat,
    // Takes the numeric id, not the uid. An ad on the market counts even if nobody has taken it,
    // and a running trade counts for both of its sides.
    hasOpenOrder: (member: number) =>
      ads.all().some((ad) => ad.isOnline && ad.owner.id === member) ||
      trades.all().some((trade) => isRunning(trade) && [trade.buyer.id, trade.seller.id].includes(member)),
    fast: createFastTrades({ traders, paymentMethods, ads, trades }),

    control: {
      ...market,
      notice: (uid: string, kind: NoticeKind, details?: NoticeDetails) => notices.notify(uid, kind, details),
      visit: (member: number) => market.visit(traders.of(member)),
      // The filter makes its own list first, so trades that end on the way don't disturb the loop.
      // passDeadline is handed over bare and must work without its object as this.
      passDeadlines: () => trades.all().filter(isRunning).forEach(trades.passDeadline),
    },
  }
}
