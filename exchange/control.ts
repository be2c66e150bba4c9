/*
 * Turns HTTP requests into calls of a `Faults` object, which is how a running exchange is
 * disturbed from outside. The handler first turns away requests that seem to come from other web
 * pages, then answers everything but a POST with the usage text. `execute` picks the action by
 * path, converts the query's strings into typed arguments and calls the matching methods. Its
 * boolean decides between 200 and 400, and an exception becomes a 500. Nothing is remembered here
 * between requests: all effects lie in the `Faults` object passed in.
 */
import type { IncomingMessage, ServerResponse } from 'node:http'
import type { NoticeKind } from '@common/backend/c2cSocket'
import type { Pair } from '@common/records/markets'
import { atFaultSides, botMoves } from './c2c/botActions'
import type { AtFault, BotMove } from './c2c/botActions'
import { actionKinds } from './activities/actions'
import type { ActionKind } from './activities/actions'
import type { ContentKind } from './activities/opening'
import { isNoticeKind } from './c2c/notices'
import type { NoticeDetails } from './c2c/notices'
import { openSides, orderSteps } from './desks'
import type { DeskChange, OrderStep } from './desks'
import { describeError } from './core/backEnd'
import type { LineFault, RequestFault } from './core/faults'
import { parseUrl } from './core/listen'
import type { ResponseFormat } from './core/responseFormat'
import type { Review } from './members/identity'

/** Members are given by mail address, phone or UID. Functions return false if there is nothing to act on. */
export interface Faults {
  /** Sets the fault of line 1 to 5, or of the platform (0). An empty record removes it. */
  line(number: number, fault: LineFault): void
  /** For all requests, or only the next `times`. A final "*" matches any ending. */
  path(path: string, fault: RequestFault, times?: number): void
  /** An empty record restores the default. */
  answers(format: ResponseFormat): void
  /** Without idempotency keys, repeated writes are executed again. */
  keys(areKnown: boolean): void
  /**
   * Without a line, this closes the sockets of all lines.
   */
  dropSockets(line?: number): void
  endSessions(state?: 'expired' | 'ended'): void
  /** Affects both markets. `within` and `returnsAfter` are in seconds. */
  movePrice(pair: Pair, percent: number, within?: number, returnsAfter?: number): void
  /** By default on the coin's first network. */
  deposit(member: string, coin: string, amount: string, network?: string): boolean
  /**
   * `details` carries the sender's name, the order number, the side and whether the order is on
   * the member's own ad; each may be left out of the request.
   */
  notice(member: string, kind: NoticeKind, details?: NoticeDetails): boolean
  /** Applies to the members' waiting orders, or else to the next one. */
  otherSide(move: BotMove): void
  /** Applies to the open appeals, or else to the next one. */
  verdict(atFault: AtFault): void
  /** Skips the deadlines of all C2C orders. */
  passDeadlines(): void
  /** A bot accepts one of the member's ads. */
  takeAd(member: string): boolean
  answerTickets(words?: string): boolean
  desks(change: DeskChange): void
  /** Advances a desk order, by default the latest. */
  deskOrder(step: OrderStep, number?: string): boolean
  nextWithdrawal(outcome: 'sent' | 'rejected' | 'failed'): void
  nextReview(review: Review): void
  /** Adds a deposit or turnover in USDT to a member's tasks. */
  doneForTasks(member: string, kind: ActionKind, amount: number): boolean
  nextBox(holds: ContentKind): void
  /** Registers a new member with this member's invitation code. */
  followInvitation(member: string): boolean
  endActivity(which: 'newcomers' | 'contracts'): void
  endPackets(): void
  /** Announces a new app version. An empty text withdraws it. */
  offerUpdate(text: string): void
  /** All codes become "123456", and captcha puzzles reveal their solution. */
  fixedCodes(on: boolean): void
  /** Removes the faults of lines, paths, formats and keys. */
  clear(): void
}

/**
 * Clients get this text with every request that isn't a POST and with every 400, so a new or
 * changed case in `execute` has to be described here too.
 */
const usageText = `Simulates faults and events. Every call is a POST:

  /line?number=2&delay=3000        line 2 responds three seconds late
  /line?number=2&dead=1            line 2 closes every connection
  /line?number=2&mute=1            line 2 keeps its connections and stops responding
  /line?number=2&cut=1             line 2 responds with a gateway error
  /line?number=2                   line 2 works again; number=0 is the platform
  /path?path=/uc/login&kind=late&by=3000&times=1
                                   kind: late, refused (code, message), expired, ended, broken, silent, garbled;
                                   a final * matches all paths with this beginning; times: only the next requests
  /answers?texts=1&status=new&way=new
                                   texts: responses contain numbers as strings, and null for missing values;
                                   status, way: orders have an unknown status or payment type; none: default
  /keys?known=0                    ignores idempotency keys, so repeated writes are executed again; known=1: default
  /sockets?line=2                  closes the web sockets of a line, or of all
  /sessions?state=ended            ends all sessions; or state=expired
  /codes?fixed=1                   every code is 123456, and captcha puzzles reveal their solution; fixed=0: default
  /price?pair=BTC/USDT&by=-10&within=5&back=60
                                   the price falls by 10 % within 5 seconds, and returns a minute later; without back
                                   it stays: positions are liquidated, stop-losses and waiting orders triggered
  /deposit?member=anna@example.com&coin=USDT&amount=100&network=TRC20
                                   a deposit for a member, confirmed and credited half a minute later
  /notice?member=anna@example.com&kind=chat&from=Mia
                                   the other side of a C2C order has written; or kind=release: has paid and waits for
                                   the coins; kind=transfer: waits for the payment; order, buys=1 or 0, ad=1: on the
                                   member's own ad
  /trade?other=acts                the other side of members' orders pays or releases now; other=waits: never;
                                   other=appeals; without such an order this applies to the next one
  /trade?fault=seller              decides the open appeals, or the next one, against: buyer, seller, nobody
  /trade?deadline=now              skips the deadlines for payment and release of all C2C orders
  /trade?visit=anna@example.com    a bot accepts one of the member's ads
  /tickets?answer=now              the support answers all waiting tickets; say: with this text
  /desks?price=2&patience=60&deadline=90&open=selling
                                   the desks' prices rise by 2 %, each of their steps takes a minute (default 8 s),
                                   orders have to be paid within 90 s (default 15 min), and the exchange's own desk
                                   accepts sales only; or open=buying, none, both
  /desk?order=next                 performs the next step of the latest desk order now; or order=late: skips its
                                   deadline, order=appeal: opens an appeal, order=refused: the bank refuses the money
                                   of the next sale; number: selects another order
  /withdrawal?next=rejected        the next withdrawal is rejected by the review; or next=failed, by its chain
  /identity?next=verified          the next identity check succeeds immediately; or next=failed: fails immediately,
                                   next=rejected: fails after half a minute; next=unclear: the next face video
  /task?member=ben@example.com&done=deposit&amount=100
                                   adds an action worth this many USDT to a member's tasks; done: deposit, spotTrade,
                                   contractTrade, toContracts
  /box?next=coupon                 the content of the next mystery box; or next=coins
  /friend?of=anna@example.com      a new member registers with this member's invitation code
  /activity?ends=newcomers         ends the newcomer period of all members; or ends=contracts: boxes for deposits open
  /packets?time=over               expires all red packets and returns the unclaimed rest
  /update?brings=Dark+colours      announces a new app version with this description; without brings: none
  /clear                           removes the faults of lines, paths, formats and keys
`

/** `curl -X POST 'http://127.0.0.1:<port>/line?number=1&dead=1'`. A GET request returns the usage. */
export const createControlHandler =
  (faults: Faults) => (request: IncomingMessage, response: ServerResponse) => {
    const respond = (status: number, text: string) =>
      void response.writeHead(status, { 'Content-Type': 'text/plain' }).end(text)
    // This comes before the check of the method, so that other pages can't even read the usage
    // text.
    if (!isLocalRequest(request)) return respond(403, 'not for other web pages\n')
    // Only a POST may change something. Opening the address in a browser sends a GET and therefore
    // has no effect beyond showing the usage.
    if (request.method !== 'POST') return respond(200, usageText)
    const { pathname, searchParams } = parseUrl(request)
    try {
      // False has several causes: an unknown path, a missing or invalid parameter, or a method
      // with nothing to act on, such as a deposit for an unknown member. The client gets 400 and
      // the usage for all of them.
      return execute(faults, pathname, searchParams) ? respond(200, 'done\n') : respond(400, usageText)
    } catch (error) {
      // An exception that left this listener would be uncaught in Node and end the process, and
      // the whole exchange with it.
      return respond(500, `${describeError(error)}\n`)
    }
  }

/** Other websites could send requests here too, even with a host name that resolves to this machine. */
function isLocalRequest({ headers }: IncomingMessage): boolean {
  // Programs such as curl send neither `origin` nor `sec-fetch-site`, so their absence must not
  // count against a request. A missing `host` becomes an empty string, which fails the pattern
  // below.
  const { host = '', origin, 'sec-fetch-site': site = 'none' } = headers
  return (
    /^(localhost|127\.0\.0\.1)(:\d+)?$/.test(host) &&
    (!origin || origin === `http://${host}`) &&
    ['none', 'same-origin'].includes(String(site))
  )
}

/**
 * Returns whether the request was understood and, where the method reports it, had something to
 * act on. Parameters that a case doesn't read are ignored.
 */
function execute(faults: Faults, action: string, query: URLSearchParams): boolean {
  // Gives undefined for a missing, empty or non-numeric parameter. Without `|| NaN`,
  // `Number(null)` and `Number('')` would be 0, and "/line?number=" would hit the platform instead
  // of being refused. The text "0" is truthy and still gives 0.
  const number = (name: string) => {
    const value = Number(query.get(name) || NaN)
    return Number.isFinite(value) ? value : undefined
  }
  switch (action) {
    case '/line': {
      const line = number('number')
      // Compared with undefined because 0 is a valid number here, the platform. The record is
      // passed complete each time: "number=2&delay=3000" after "number=2&dead=1" passes `dead:
      // false`, so earlier flags aren't carried over.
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
      const fault = parseFault(query.get('kind'), number('by'), number('code'), query.get('message'))
      // Without `times` the argument is undefined, and the fault applies to all matching requests.
      // An unknown kind makes `fault` undefined, so nothing is set and the answer is 400.
      if (path && fault) faults.path(path, fault, number('times'))
      return Boolean(path && fault)
    }
    case '/answers':
      // Every option that isn't named is switched off, so a call without parameters restores the
      // default format.
      faults.answers({
        hasStrings: query.get('texts') === '1',
        hasNewStatus: query.get('status') === 'new',
        hasNewPayType: query.get('way') === 'new',
      })
      return true
    case '/keys':
      faults.keys(query.get('known') !== '0')
      return query.has('known')
    case '/sockets':
      faults.dropSockets(number('line'))
      return true
    case '/sessions':
      // Any state other than "expired", including none, counts as "ended".
      faults.endSessions(query.get('state') === 'expired' ? 'expired' : 'ended')
      return true
    case '/codes':
      faults.fixedCodes(query.get('fixed') === '1')
      return true
    case '/price': {
      const [pair, percent] = [query.get('pair')?.toUpperCase(), number('by')]
      // `!percent` covers both a missing number and 0, which would change nothing. A fall of 100 %
      // or more would bring the price to zero or below, so -99 is accepted and -100 is not.
      if (!pair?.includes('/') || !percent || !(percent > -100)) return false
      faults.movePrice(pair, percent, number('within'), number('back'))
      return true
    }
    case '/deposit': {
      // Missing values become empty strings, which leaves it to `deposit` to refuse them. The
      // network alone becomes undefined, so that the default network applies. The amount stays
      // text and isn't rounded by a conversion to a number.
      const text = (name: string) => query.get(name) ?? ''
      return faults.deposit(text('member'), text('coin'), text('amount'), text('network') || undefined)
    }
    case '/notice': {
      const kind = query.get('kind')
      const text = (name: string) => query.get(name) || undefined
      // Three outcomes: undefined if the parameter is missing, true for "1", false for any other
      // value. This keeps "not specified" apart from "sells".
      const buys = query.has('buys') ? query.get('buys') === '1' : undefined
      const details = { from: text('from'), orderNo: text('order'), buys, onOwnAd: query.get('ad') === '1' }
      // The check comes first because it narrows the text to a `NoticeKind`; with an unknown kind,
      // `notice` isn't called.
      return isNoticeKind(kind) && faults.notice(text('member') ?? '', kind, details)
    }
    case '/trade': {
      const [move, atFault] = [query.get('other'), query.get('fault')]
      const visited = query.get('visit')
      // A visit is handled alone: other parameters of the same request are ignored.
      if (visited) return faults.takeAd(visited)
      // Searching the lists of known values turns free text into their types without a cast.
      // Unknown words become undefined.
      const parsed = {
        move: botMoves.find((candidate) => candidate === move),
        atFault: atFaultSides.find((candidate) => candidate === atFault),
      }
      // These three can be combined. "other=acts&fault=seller&deadline=now" first sets the other
      // side's move, then the verdict, and then skips the deadlines.
      if (parsed.move) faults.otherSide(parsed.move)
      if (parsed.atFault) faults.verdict(parsed.atFault)
      if (query.get('deadline') === 'now') faults.passDeadlines()
      return Boolean(parsed.move ?? parsed.atFault ?? query.get('deadline'))
    }
    case '/tickets':
      return query.get('answer') === 'now' && faults.answerTickets(query.get('say') || undefined)
    case '/desks': {
      // The query has seconds, `DeskChange` has milliseconds: "patience=60" gives 60000. A missing
      // value stays undefined instead of becoming NaN.
      const milliseconds = (name: string) => {
        const seconds = number(name)
        return seconds === undefined ? undefined : seconds * 1000
      }
      const open = openSides.find((candidate) => candidate === query.get('open'))
      const [stepMs, deadlineMs] = [milliseconds('patience'), milliseconds('deadline')]
      faults.desks({ price: number('price'), stepMs, deadlineMs, open })
      return query.size > 0
    }
    case '/desk': {
      const step = orderSteps.find((candidate) => candidate === query.get('order'))
      // The order number is read as text and not with `number`, which would drop leading zeros and
      // round very long numbers. Without it, the latest order is advanced.
      return step !== undefined && faults.deskOrder(step, query.get('number') ?? undefined)
    }
    case '/withdrawal': {
      const next = query.get('next')
      // Comparing with each literal narrows the type for the call below, and returns before
      // anything is changed if the word is unknown.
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
      const [kind, amount] = [
        actionKinds.find((candidate) => candidate === query.get('done')),
        number('amount'),
      ]
      // An amount of 0 is refused just like a missing one.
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
      // Expiring the packets needs the explicit "time=over", so a bare POST to this path does
      // nothing.
      if (query.get('time') !== 'over') return false
      faults.endPackets()
      return true
    case '/update':
      // Without `brings` the text is empty, which withdraws the announcement. A plus sign in the
      // query is read as a space: "Dark+colours" arrives as "Dark colours".
      faults.offerUpdate(query.get('brings') ?? '')
      return true
    case '/clear':
      faults.clear()
      return true
    // Unknown paths end here, among them "/", and are answered with 400 and the usage.
    default:
      return false
  }
}

/**
 * Builds a fault from the query, or returns undefined for a missing or unknown kind. The default
 * of `by` applies to undefined only: "kind=late" alone delays by 1000 ms, while "by=0" stays 0.
 */
function parseFault(
  kind: string | null,
  by = 1000,
  code?: number,
  message?: string | null,
): RequestFault | undefined {
  switch (kind) {
    case 'late':
      return { kind, by }
    case 'refused':
      // `query.get` returns null for a missing message, but the fault has an optional field, hence
      // the conversion. A `by` given with this kind is dropped.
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
