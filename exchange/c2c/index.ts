import type { NoticeKind } from '@common/backend/c2cSocket'
import { otherSide, type TradeSide } from '@common/records/c2c/sides'
import type { PayType } from '@common/records/c2c/payees'
import type { Decimal } from 'decimal.js'
import { Refusal } from '../frame/frame'
import type { Frame } from '../frame/frame'
import type { OwnCodes } from '../members/ownCodes'
import type { Members } from '../members/register'
import { exact } from '../money/amounts'
import type { Coins } from '../money/coins'
import type { Journal } from '../money/journal'
import { openAdBook } from './adBook'
import type { Ad } from './adBook'
import { adAnswers } from './ads'
import { appealAnswers } from './appeals'
import { openChannels } from './channels'
import { openChat } from './chat'
import { living } from './living'
import { openNotices } from './notices'
import type { NoticeDetails } from './notices'
import { payeesArea } from './payees'
import { tradePictures } from './pictures'
import { tradePrices } from './prices'
import { isRunning, openTradeBook, partnerOf } from './tradeBook'
import type { Trade } from './tradeBook'
import { tradersArea } from './traders'
import type { Trader } from './traders'
import { tradeAnswers } from './trades'

interface Means {
  journal: Journal
  members: Members
  codes: OwnCodes
  coins: Coins
  /** So many ads at least are on either side of the market. */
  adsOnEachSide?: number
}

export type C2c = ReturnType<typeof c2cArea>

/** Members buy coins from other people and sell to them. */
export function c2cArea(
  frame: Frame,
  platform: Frame,
  { journal, members, codes, coins, adsOnEachSide = 0 }: Means,
) {
  const { clock } = frame
  const traders = tradersArea(frame, members)
  const prices = tradePrices(clock, coins)
  const payees = payeesArea(frame, {
    codes,
    isInUse: ({ id }) => ads.all().some((ad) => ad.isOnline && ad.terms.payees.includes(id)),
  })
  const ads = openAdBook({ clock, journal, payees, prices })
  const trades = openTradeBook(clock, journal, ads)
  const channels = openChannels(frame)
  const notices = openNotices(frame, channels)
  const chat = openChat(clock, channels, trades)

  adAnswers(frame, { journal, codes, traders, payees, ads, prices })
  tradeAnswers(frame, { codes, traders, payees, ads, trades, chat, notices })
  appealAnswers(frame, traders, trades)
  tradePictures(platform)

  function tell(trade: Trade, to: Trader, kind: NoticeKind): void {
    if (!to.character)
      notices.tell(to.uid, kind, {
        from: partnerOf(trade, to).name,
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

  const market = living(frame, { traders, payees, ads, trades, prices, chat })
  openMarket()

  /** Characters have an ad on each side that they trade on; more of them are a little dearer each time. */
  function openMarket(): void {
    const accounts = new Map(traders.cast.map((trader) => [trader, payees.open(trader).map(({ id }) => id)]))
    for (const side of ['seller', 'buyer'] as const) {
      const willing = traders.cast.filter(({ character }) => awayOf(character, side) !== undefined)
      for (let count = 0; count < Math.max(willing.length, adsOnEachSide); count++) {
        const owner = willing[count % willing.length]
        const { character } = owner ?? {}
        if (!owner || !character) continue
        const more = Math.floor(count / willing.length) * (side === 'seller' ? 0.4 : -0.4)
        const [least, most] = character.limits
        ads.place(owner, {
          side,
          coin: 'USDT',
          rate: exact((((awayOf(character, side) ?? 0) + more) / 100).toFixed(4)),
          size: exact(character.size),
          least: exact(least),
          most: exact(most),
          payees: accounts.get(owner) ?? [],
          minutes: character.minutes,
          remark: character.remark ?? '',
        })
      }
    }
  }

  /** The best ad for somebody who wants so much, for each way of paying. */
  function bestAds(id: number, side: TradeSide, wish: { amount?: Decimal; sum?: Decimal }) {
    const best = new Map<PayType, Ad>()
    const isBetter = (ad: Ad, than?: Ad) =>
      !than ||
      (side === 'buyer'
        ? ads.priceOf(ad).lessThan(ads.priceOf(than))
        : ads.priceOf(ad).greaterThan(ads.priceOf(than)))
    for (const ad of ads.all()) {
      const sum = wish.sum ?? wish.amount?.times(ads.priceOf(ad)) ?? exact(0)
      const fits =
        ad.isOnline &&
        ad.isTrading &&
        ad.terms.side === otherSide(side) &&
        ad.owner.id !== id &&
        !sum.lessThan(ad.terms.least) &&
        !sum.greaterThan(ads.mostOf(ad))
      if (fits)
        for (const payType of ads.payTypesOf(ad)) if (isBetter(ad, best.get(payType))) best.set(payType, ad)
    }
    return best
  }

  return {
    traders,
    payees,
    ads,
    trades,
    /** Trades at the best price of all ads, without a choice: each way of paying with its price. */
    fast: {
      prices: (member: number, side: TradeSide, wish: { amount?: Decimal; sum?: Decimal }) =>
        [...bestAds(member, side, wish)].map(([payType, ad]) => ({ payType, price: ads.priceOf(ad) })),
      /** Who sells says to which account he is paid. */
      take(
        member: number,
        side: TradeSide,
        wish: { amount?: Decimal; sum?: Decimal; payType: PayType; receiveId?: number },
      ): { orderNo: string } | Refusal | undefined {
        const ad = bestAds(member, side, wish).get(wish.payType)
        const accounts = side === 'seller' ? payees.of(member) : ad ? ads.payeesOf(ad) : []
        const payee = accounts.find(
          ({ id, payType }) => payType === wish.payType && (side === 'buyer' || id === wish.receiveId),
        )
        if (!ad || !payee) return undefined
        const { amount, sum } = wish
        const price = ads.priceOf(ad)
        const trade = trades.place({ ad, taker: traders.of(member), payee, price, amount, sum, isFast: true })
        return trade instanceof Refusal ? trade : { orderNo: trade.no }
      },
    },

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

const awayOf = (character: Trader['character'], side: TradeSide): number | undefined =>
  side === 'seller' ? character?.sells : character?.buys
