import type { IncomingMessage, ServerResponse } from 'node:http'
import type { NoticeKind } from '@common/backend/c2cSocket'
import type { Pair } from '@common/records/markets'
import { atFaultSides, botMoves } from './c2c/living'
import type { AtFault, BotMove } from './c2c/living'
import { actionKinds } from './activities/actions'
import type { ActionKind } from './activities/actions'
import type { ContentKind } from './activities/opening'
import { isNoticeKind } from './c2c/notices'
import type { NoticeDetails } from './c2c/notices'
import { openings, orderSteps } from './desks'
import type { DeskChange, OrderStep } from './desks'
import { describe } from './frame/backEnd'
import type { LineTrouble, Trouble } from './frame/faults'
import { addressOf } from './frame/listen'
import type { Writing } from './frame/writing'
import type { Review } from './members/identity'

/** Everything that can go wrong, on demand. */
export interface Faults {
  /** How line 1 to 5, or the platform (0), behaves from now on; an empty record heals it. */
  line(number: number, trouble: LineTrouble): void
  /**
   * What happens to calls of a path from now on, or only to the next `scaleBar` of them. A path that ends in "*"
   * means all that begin so.
   */
  path(path: string, trouble: Trouble, times?: number): void
  /** How all answers are written from now on; an empty record brings back the usual way. */
  answers(how: Writing): void
  /** Does the exchange know idempotency keys? One that doesn't carries out whatever comes twice. */
  keys(areKnown: boolean): void
  /** Cuts the open web sockets of one line, or of all. */
  dropSockets(line?: number): void
  /** Ends everybody's session. */
  endSessions(state?: 'expired' | 'ended'): void
  /**
   * Takes a pair's price on both markets up or down by some percent, within so many seconds. It stays there, or returns
   * after a while.
   */
  movePrice(pair: Pair, percent: number, within?: number, returnsAfter?: number): void
  /**
   * An outside payer sends coins to a member, whom his mail address, phone or UID names. False when there is no such
   * member, coin or network.
   */
  deposit(member: string, coin: string, amount: string, network?: string): boolean
  /** Tells a member of an order with another one. False when there is no such member. */
  notice(member: string, kind: NoticeKind, details?: NoticeDetails): boolean
  /**
   * What the other side does in the members' orders that wait for it, or else in the next one: its step at once, nothing
   * any more, or an appeal.
   */
  otherSide(move: BotMove): void
  /** The side that is at fault in the appeals that are open, or else in the next one. */
  verdict(atFault: AtFault): void
  /** The deadlines of all orders between members pass now. */
  passDeadlines(): void
  /** A character takes an ad of the member's. False when he has none that can be taken. */
  takeAd(member: string): boolean
  /** The support answers the tickets that wait for it, with these words or its own. False when none waits. */
  answerTickets(words?: string): boolean
  /** What the desks do from now on. */
  desks(change: DeskChange): void
  /** Takes an order at a desk on: the one with that number, or the last one. False when nothing waits to happen. */
  deskOrder(step: OrderStep, number?: string): boolean
  /** What becomes of the next withdrawal that is asked for. */
  nextWithdrawal(outcome: 'sent' | 'rejected' | 'failed'): void
  /** What becomes of the next papers, or of the next video of a face. */
  nextReview(review: Review): void
  /** A member's tasks count as if he had paid in or traded so much, in USDT. False when there is no such member. */
  doneForTasks(member: string, kind: ActionKind, amount: number): boolean
  /** What is in the mystery box that is opened next. */
  nextBox(holds: ContentKind): void
  /** A guest registers with a member's code. False when there is no such member. */
  followInvitation(member: string): boolean
  /** No member is new any more, or the tasks of contract trading are over. */
  endActivity(which: 'newcomers' | 'contracts'): void
  /** The time of all red packets is over: shares that weren't fetched go back. */
  endPackets(): void
  /** The platform has a newer version of the app, which brings this; an empty text takes it back. */
  offerUpdate(news: string): void
  /** Every code is "123456", and a puzzle tells where its gap is. For tests that can't read the log. */
  fixedCodes(on: boolean): void
  /** All lines and paths work again, answers are written as usual, and keys are known. */
  clear(): void
}

const usage = `Things that can go wrong, on demand. Every call is a POST:

  /line?number=2&delay=3000        line 2 answers three seconds late
  /line?number=2&dead=1            line 2 hangs up on everybody
  /line?number=2&mute=1            line 2 keeps its connections and says nothing any more
  /line?number=2&cut=1             a gateway answers in place of line 2 that it is gone
  /line?number=2                   line 2 works again; number=0 is the platform
  /path?path=/uc/login&kind=late&by=3000&times=1
                                   kind: late, refused (code, message), expired, ended, broken, silent, garbled;
                                   a path that ends in * means all that begin so; times: only the next ones
  /answers?texts=1&status=new&way=new
                                   texts: all answers write numbers as texts, and null for what isn't there; status, way:
                                   the app has never heard of that of an order, or of how people are paid; none of
                                   them: as before
  /keys?known=0                    the exchange ignores idempotency keys: what comes twice happens twice; known=1: as before
  /sockets?line=2                  cuts the web sockets of a line, or of all
  /sessions?state=ended            ends everybody's session; or state=expired
  /codes?fixed=1                   every code is 123456, and puzzles tell where their gap is; fixed=0: as before
  /price?pair=BTC/USDT&by=-10&within=5&back=60
                                   the price falls by 10 % within 5 seconds, and returns a minute later, or stays
                                   without back: positions are liquidated, stop-losses and waiting orders reached
  /deposit?member=anna@example.com&coin=USDT&amount=100&network=TRC20
                                   somebody pays a member; half a minute later it is confirmed and credited
  /notice?member=anna@example.com&kind=chat&from=Mia
                                   somebody who trades with a member has written; or kind=release: has paid, and
                                   waits for his coins; kind=transfer: is to be paid; order, buys=1 or 0, ad=1: on the
                                   member's own ad
  /trade?other=acts                whoever has to pay or release in a member's order does so now; other=waits: he never
                                   will; other=appeals; without such an order it is about the next one
  /trade?fault=seller              who is at fault in the appeals that are open, or in the next one: buyer, seller, nobody
  /trade?deadline=now              the time to pay or to release is over, in all orders between members
  /trade?visit=anna@example.com    somebody takes an ad of hers
  /tickets?answer=now               the support answers the tickets that wait for it; say: in these words
  /desks?price=2&patience=60&deadline=90&open=selling
                                   the desks' prices rise by 2 %, they take a minute for each of their moves (8 s at
                                   first), orders have to be paid within 90 s (15 min), and the exchange's own desk
                                   takes only sales; or open=buying, none, both
  /desk?order=next                 what comes next in the last order at a desk happens now; or order=late: its deadline
                                   passes, order=appeal: the support looks into it, order=refused: the bank refuses the
                                   money for the next sale; number: of another order than the last
  /withdrawal?next=rejected        the next withdrawal doesn't pass the review; or next=failed, on its chain
  /identity?next=verified          the next papers pass at once, and not after half a minute; or next=failed: refused
                                   at once, next=rejected: after half a minute; next=unclear: the next video of a face
  /task?member=ben@example.com&done=deposit&amount=100
                                   a member's tasks count as if he had done so much, in USDT; done: deposit, spotTrade,
                                   contractTrade, toContracts
  /box?next=coupon                 what is in the mystery box that is opened next; or next=coins
  /friend?of=anna@example.com      somebody registers with a member's code
  /activity?ends=newcomers         nobody is new any more; or ends=contracts: boxes for deposits can be opened
  /packets?time=over               the time of all red packets is over: what nobody has fetched goes back
  /update?brings=Dark+colours      there is a newer version of the app, and what it brings; without brings: none
  /clear                           lines and paths work again, answers are written as usual, and keys are known
`

/**
 * The address at which a person turns the faults, for example with
 * `curl -X POST 'http://127.0.0.1:<port>/line?number=1&dead=1'`. It listens on this machine alone, and tells its
 * calls when it is opened.
 */
export const faultControl = (faults: Faults) => (request: IncomingMessage, response: ServerResponse) => {
  const say = (status: number, text: string) =>
    void response.writeHead(status, { 'Content-Type': 'text/plain' }).end(text)
  if (!isFromHere(request)) return say(403, 'not for other web pages\n')
  if (request.method !== 'POST') return say(200, usage)
  const { pathname, searchParams } = addressOf(request)
  try {
    return carryOut(faults, pathname, searchParams) ? say(200, 'done\n') : say(400, usage)
  } catch (error) {
    return say(500, `${describe(error)}\n`)
  }
}

/**
 * Is it a tool on this machine, or the page at this very address? Whatever site a person visits can send requests here
 * as well, even under a name of its own that it lets lead to this machine.
 */
function isFromHere({ headers }: IncomingMessage): boolean {
  const { host = '', origin, 'sec-fetch-site': site = 'none' } = headers
  return (
    /^(localhost|127\.0\.0\.1)(:\d+)?$/.test(host) &&
    (!origin || origin === `http://${host}`) &&
    ['none', 'same-origin'].includes(String(site))
  )
}

function carryOut(faults: Faults, action: string, query: URLSearchParams): boolean {
  const number = (name: string) => {
    const value = Number(query.get(name) || NaN)
    return Number.isFinite(value) ? value : undefined
  }
  switch (action) {
    case '/line': {
      const line = number('number')
      if (line !== undefined)
        faults.line(line, {
          delay: number('delay'),
          dead: query.get('dead') === '1',
          mute: query.get('mute') === '1',
          cut: query.get('cut') === '1',
        })
      return line !== undefined
    }
    case '/path': {
      const path = query.get('path')
      const trouble = troubleOf(query.get('kind'), number('by'), number('code'), query.get('message'))
      if (path && trouble) faults.path(path, trouble, number('times'))
      return Boolean(path && trouble)
    }
    case '/answers':
      faults.answers({
        texts: query.get('texts') === '1',
        newStatus: query.get('status') === 'new',
        newWay: query.get('way') === 'new',
      })
      return true
    case '/keys':
      faults.keys(query.get('known') !== '0')
      return query.has('known')
    case '/sockets':
      faults.dropSockets(number('line'))
      return true
    case '/sessions':
      faults.endSessions(query.get('state') === 'expired' ? 'expired' : 'ended')
      return true
    case '/codes':
      faults.fixedCodes(query.get('fixed') === '1')
      return true
    case '/price': {
      const [pair, percent] = [query.get('pair')?.toUpperCase(), number('by')]
      if (!pair?.includes('/') || !percent || !(percent > -100)) return false
      faults.movePrice(pair, percent, number('within'), number('back'))
      return true
    }
    case '/deposit': {
      const text = (name: string) => query.get(name) ?? ''
      return faults.deposit(text('member'), text('coin'), text('amount'), text('network') || undefined)
    }
    case '/notice': {
      const kind = query.get('kind')
      const text = (name: string) => query.get(name) || undefined
      const buys = query.has('buys') ? query.get('buys') === '1' : undefined
      const details = { from: text('from'), orderNo: text('order'), buys, onOwnAd: query.get('ad') === '1' }
      return isNoticeKind(kind) && faults.notice(text('member') ?? '', kind, details)
    }
    case '/trade': {
      const [move, atFault] = [query.get('other'), query.get('fault')]
      const visited = query.get('visit')
      if (visited) return faults.takeAd(visited)
      const known = {
        move: botMoves.find((each) => each === move),
        atFault: atFaultSides.find((each) => each === atFault),
      }
      if (known.move) faults.otherSide(known.move)
      if (known.atFault) faults.verdict(known.atFault)
      if (query.get('deadline') === 'now') faults.passDeadlines()
      return Boolean(known.move ?? known.atFault ?? query.get('deadline'))
    }
    case '/tickets':
      return query.get('answer') === 'now' && faults.answerTickets(query.get('say') || undefined)
    case '/desks': {
      const milliseconds = (name: string) => {
        const seconds = number(name)
        return seconds === undefined ? undefined : seconds * 1000
      }
      const open = openings.find((each) => each === query.get('open'))
      const [stepMs, deadlineMs] = [milliseconds('patience'), milliseconds('deadline')]
      faults.desks({ price: number('price'), stepMs, deadlineMs, open })
      return query.size > 0
    }
    case '/desk': {
      const step = orderSteps.find((each) => each === query.get('order'))
      return step !== undefined && faults.deskOrder(step, query.get('number') ?? undefined)
    }
    case '/withdrawal': {
      const next = query.get('next')
      if (next !== 'sent' && next !== 'rejected' && next !== 'failed') return false
      faults.nextWithdrawal(next)
      return true
    }
    case '/identity': {
      const next = query.get('next')
      if (next !== 'verified' && next !== 'failed' && next !== 'rejected' && next !== 'unclear') return false
      faults.nextReview(next)
      return true
    }
    case '/task': {
      const [kind, amount] = [actionKinds.find((each) => each === query.get('done')), number('amount')]
      return kind && amount ? faults.doneForTasks(query.get('member') ?? '', kind, amount) : false
    }
    case '/box': {
      const next = query.get('next')
      if (next !== 'coupon' && next !== 'coins') return false
      faults.nextBox(next)
      return true
    }
    case '/friend':
      return faults.followInvitation(query.get('of') ?? '')
    case '/activity': {
      const ends = query.get('ends')
      if (ends !== 'newcomers' && ends !== 'contracts') return false
      faults.endActivity(ends)
      return true
    }
    case '/packets':
      if (query.get('time') !== 'over') return false
      faults.endPackets()
      return true
    case '/update':
      faults.offerUpdate(query.get('brings') ?? '')
      return true
    case '/clear':
      faults.clear()
      return true
    default:
      return false
  }
}

function troubleOf(
  kind: string | null,
  by = 1000,
  code?: number,
  message?: string | null,
): Trouble | undefined {
  switch (kind) {
    case 'late':
      return { kind, by }
    case 'refused':
      return { kind, code, message: message ?? undefined }
    case 'expired':
    case 'ended':
    case 'broken':
    case 'silent':
    case 'garbled':
      return { kind }
    default:
      return undefined
  }
}
