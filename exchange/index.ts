/*
 * Builds a whole practice exchange in one process and opens its ports. Two back ends, one for the
 * exchange and one for the platform, share a clock, sessions and injected faults; the services
 * register their handlers on them and are handed to each other as dependencies. That makes the
 * order of the calls matter: registers and ledger first, then markets and money, then what builds
 * on these. After that a past is played through for the seeded members, and the ports open last.
 * The caller gets settings for the app, a set of controls to provoke events, and a way to stop.
 */
import type { Settings } from '@common/runtime/settings'
import { serveActivities } from './activities'
import { serveRedPackets } from './activities/redPackets'
import { createMembersMarket } from './membersMarket'
import { serveC2c } from './c2c'
import { addPaymentMethods, tradeWithOthers } from './c2c/seedHistory'
import { createControlHandler } from './control'
import type { Faults } from './control'
import { serveDesks } from './desks'
import { seedDeskOrders } from './desks/seedHistory'
import { serveEarn } from './earn'
import { describeError, createBackEnd } from './core/backEnd'
import type { Random } from './core/random'
import { hour, systemClock } from './core/clock'
import type { ExchangeClock } from './core/clock'
import { createFaults } from './core/faults'
import { registerUnusedOperations } from './core/unusedOperations'
import { secureRandom } from './core/secrets'
import { createSessions } from './core/sessions'
import { grantCoupons, seedHistory, historyMs } from './seedHistory'
import { sendNotifications } from './notifications'
import { serveCoinPictures, serveMarkets } from './markets'
import type { MarketOptions } from './markets'
import { serveAccounts } from './members/accounts'
import { inviteFriend, practiceMembers } from './members/seedMembers'
import { serveLogin } from './members/auth/login'
import { parsePhone } from './members/auth/names'
import { servePasswordRecovery } from './members/auth/recovery'
import { serveRegistration } from './members/auth/registration'
import { serveCodeRequests } from './members/auth/sending'
import { serveIdentity } from './members/identity'
import { createPaymentCodes } from './members/paymentCodes'
import { accountCodes } from './members/accountCodes'
import type { Verifiers } from './members/verification'
import { createCaptchas } from './members/verification/captcha'
import { createCodes } from './members/verification/codes'
import { servePuzzles } from './members/verification/puzzles'
import { createTickets } from './members/verification/tickets'
import { createMemberRegister } from './members/register'
import { serveSecurity } from './members/security'
import { serveMoney } from './money'
import { serveAccountClosure } from './money/closure'
import { serveCoupons } from './money/coupons'
import { createLedger } from './money/journal'
import { servePayments } from './money/payments'
import { serveAdvertisements } from './platform/advertisements'
import { serveArticles } from './platform/articles'
import { fileTickets, fillMailbox } from './platform/seedHistory'
import { serveMessages } from './platform/messages'
import { serveAnnouncements } from './platform/announcements'
import { serveObjects } from './platform/objects'
import { servePlatform } from './platform/platform'
import { serveSharedLinks } from './platform/sharedLinks'
import { serveSites } from './platform/sites'
import { serveSupportChat } from './platform/supportChat'
import { createSupportDesk } from './platform/supportDesk'
import { serveUploads } from './platform/uploads'
import { openPorts } from './ports'
import { paySignKey, settingsAt } from './settings'
import { serveContracts } from './trading/contracts'
import { contractHistoryMs, seedContractTrades, openManyPositions } from './trading/contracts/seedHistory'
import { serveSpot } from './trading/spot'

/**
 * Messages older than this count as read when the exchange starts, so Anna's mailbox holds both
 * read and unread ones.
 */
const readBeforeMs = 3 * hour

export type { Faults } from './control'
export type { LineFault, RequestFault } from './core/faults'

export interface ExchangeOptions {
  /** "0.0.0.0" makes it reachable from phones in the same network. */
  host?: string
  /** The first of seven: five lines, the platform, the control page. If one is taken, free ports are used. */
  firstPort?: number
  /**
   * A clock given here must be able to replay, since the history is made on it. It also has to
   * deal with errors in its own timers: the logging of those is set up for the default clock
   * alone.
   */
  clock?: ExchangeClock
  /**
   * Goes to the registers of members and sessions, to tickets and to codes. Left out, it is the
   * secure source.
   */
  random?: Random
  log?: (line: string) => void
  /** By default, no web page can connect to the sockets. */
  isApp?: (origin: string) => boolean
  /** The country that clients appear to be in, as a two-letter code. */
  country?: string
  markets?: MarketOptions
  /** The port of the app, which shared links open. */
  appPort?: () => number
  /** The number of positions, and of open orders, that Anna starts with. */
  positions?: number
  /** The minimum of C2C ads on either side. */
  ads?: number
  /** The number of additional messages that Anna starts with. */
  messages?: number
}

export interface RunningExchange {
  /** The app's settings for devices that reach this machine by this name or address. */
  settings(hostname: string): Settings
  readonly faults: Faults
  /**
   * The very array that the platform is given, not a copy, so whoever holds it also sees entries
   * added later.
   */
  readonly reports: readonly unknown[]
  stop(): Promise<void>
}

/**
 * Resolves when the ports are open and the history is in place. Each call makes its own registers,
 * ledger and sessions, so two exchanges in one process have separate members and balances.
 */
export async function startExchange(options: ExchangeOptions = {}): Promise<RunningExchange> {
  const { host = '127.0.0.1', firstPort, random = secureRandom } = options
  // Removes control characters, because user names could otherwise manipulate the terminal.
  const log =
    options.log ?? ((line: string) => console.log(`[exchange] ${line.replace(/[^\P{Cc}\n]/gu, '')}`))
  const clock =
    options.clock ?? systemClock((error) => log(`something due has failed: ${describeError(error)}`))

  // Not known until the ports are open, long after the handlers are registered. The function below
  // reads it at each call, so addresses made after the start carry the real port, while one made
  // earlier would carry 0.
  let platformPort = 0
  const platformAt = (hostname: string) => `http://${hostname}:${platformPort}`
  const members = createMemberRegister(clock, random)
  const sessions = createSessions(clock, random)
  const ledger = createLedger(clock)
  const faultStore = createFaults(clock)
  const shared = {
    clock,
    random,
    log,
    sessions,
    faults: faultStore,
    objectStore: (hostname: string) => `${platformAt(hostname)}/objects/`,
    isApp: options.isApp ?? (() => false),
  }
  // The two differ in the code that means success, 0 or 200. Since they share one session store
  // and one fault store, a login or an injected fault counts for both.
  const exchange = createBackEnd({ ...shared, success: 0 })
  const platform = createBackEnd({ ...shared, success: 200 })

  const coupons = serveCoupons(exchange.context)
  const { anna, cleo, gina } = await practiceMembers(members, clock.now(), log)
  grantCoupons(coupons, anna)
  const tickets = createTickets(clock, random)
  const codes = createCodes(clock, random, log)
  // Puzzles and captchas get the same ticket store that login, recovery and registration receive
  // through this object. With a second store, a ticket issued on one side would be unknown on the
  // other.
  const proofs: Verifiers = {
    tickets,
    codes,
    puzzles: servePuzzles(exchange.context, tickets, codes),
    captchas: createCaptchas(platform.context, tickets),
  }
  serveAccounts(exchange.context, sessions)
  serveLogin(exchange.context, members, sessions, proofs)
  servePasswordRecovery(exchange.context, members, sessions, proofs)
  serveCodeRequests(exchange.context, members, sessions, proofs)
  serveSecurity(exchange.context, members, sessions, proofs)
  const markets = serveMarkets(exchange.context, options.markets)
  const contracts = serveContracts(exchange.context, ledger, markets, coupons)
  const spot = serveSpot(exchange.context, ledger, markets, coupons)
  const money = serveMoney(exchange.context, ledger, { members, proofs, markets, contracts })
  const activities = serveActivities(exchange.context, platform.context, {
    ledger,
    members,
    coins: money.coins,
    coupons,
  })
  const forMoney = createPaymentCodes(exchange.context, members, proofs)
  const packets = serveRedPackets(exchange.context, { ledger, members, coins: money.coins, codes: forMoney })
  // Comes later than the other login services because it needs two things made just above: the
  // activities, which hear of each new member, and the red packets, which can name his host.
  serveRegistration(exchange.context, members, sessions, proofs, {
    onRegistered: activities.registered,
    findHost: packets.hostOf,
  })
  const identity = serveIdentity(exchange.context)
  identity.onReview(({ user }, refusal) => {
    // A review without a refusal is one that was passed, and that alone counts for the activities.
    if (!refusal) activities.verified(user.id)
  })
  const earn = serveEarn(exchange.context, ledger, money.coins)
  const memberCodes = accountCodes(exchange.context, members, proofs)
  const mailbox = serveMessages(exchange.context, (id) => members.byId(id)?.createdAt ?? 0)
  const c2c = serveC2c(exchange.context, platform.context, {
    ledger,
    members,
    codes: memberCodes,
    coins: money.coins,
    mailbox,
    memberOf: (token) => sessions.of(token)?.member,
    minAdsPerSide: options.ads,
  })
  const support = createSupportDesk(exchange.context, mailbox)
  addPaymentMethods(c2c, anna, '6222020000000001')
  addPaymentMethods(c2c, gina, '6222020000000007')
  const desks = serveDesks(exchange.context, platform.context, ledger, {
    members,
    coins: money.coins,
    codes: { account: memberCodes, money: forMoney },
    market: createMembersMarket(c2c),
  })
  // The order in this object matters: a field of `money` would replace one of the same name above
  // the spread, but not `hasPending`, which follows it.
  serveAccountClosure(exchange.context, {
    members,
    sessions,
    proofs,
    ledger,
    ...money,
    // One open matter is enough: an order at the desks or on the C2C market, a red packet that
    // still waits for him, or a deposit under way.
    hasPending: (member) =>
      [desks, c2c].some((market) => market.hasOpenOrder(member.user.id)) ||
      packets.isAwaitedBy(member) ||
      money.deposits.hasPending(member.user.id),
  })
  const { withdrawals } = money
  sendNotifications(mailbox, { ledger, coupons, c2c, desks, identity, members, sessions, withdrawals })
  // The history runs through the same services that answer requests later, so balances, orders and
  // messages come from one set of books. It starts `historyMs` before now, and `advance` moves the
  // time on between the steps.
  clock.replay(clock.now() - historyMs, (advance) => {
    fillMailbox(mailbox, anna.user.id, options.messages ?? 0)
    seedHistory({ clock, ledger, markets, money, spot, earn, openBox: activities.openBox }, anna, cleo)
    tradeWithOthers(c2c, clock, historyMs, anna)
    seedDeskOrders(desks, clock, historyMs, anna)
    fileTickets(support, clock, historyMs, anna.user.id, anna.mail ?? '')
    // Counted from the start of the history, this falls three hours before the present. Messages
    // that arrive after it stay unread.
    clock.after(historyMs - readBeforeMs, () => mailbox.markRead(anna.user.id))
    money.payIn(gina.user.id, 'USDT', '5000')
    // Contract trades cover a shorter span, so the time first moves on to `contractHistoryMs`
    // before the present. The seeding then takes `advance` itself to let time pass between trades.
    advance(historyMs - contractHistoryMs)
    seedContractTrades(contracts, advance, anna.user.id)
    const pairs = markets.coins().map(({ code }) => `${code}/USDT`)
    // Without the option the slice is empty and no additional positions are opened. More than
    // there are coins gives one for each coin.
    openManyPositions(contracts, anna.user.id, pairs.slice(0, options.positions ?? 0))
  })
  const reports: unknown[] = []
  serveSharedLinks(platform.context, options.appPort)
  const { offerUpdate } = servePlatform(platform.context, { country: options.country ?? 'CN', reports })
  servePayments(exchange.context, platform.context, ledger, {
    codes: memberCodes,
    coins: money.coins,
    key: paySignKey,
  })
  serveUploads(exchange.context, platform.context)
  serveArticles(exchange.context)
  serveSites(platform.context)
  serveSupportChat(platform.context)
  serveAdvertisements(exchange.context, platform.context)
  serveAnnouncements(platform.context)
  serveCoinPictures(platform.context)
  serveObjects(platform.context)
  registerUnusedOperations(exchange, platform)

  // Takes a phone number, a mail address or a uid. The uid is tried last, so a name that fits both
  // ways means the member with that phone or address.
  const findMember = (name: string) =>
    members.byName({ phone: parsePhone(name), mail: name }) ?? members.byUid(name)
  const faults: Faults = {
    line: faultStore.line,
    path: faultStore.path,
    answers: faultStore.answers,
    keys: faultStore.keys,
    clear: faultStore.clear,
    dropSockets: exchange.dropSockets,
    // No member is named, so the state applies to everybody's sessions.
    endSessions: (state) => sessions.endAll(undefined, state),
    fixedCodes: codes.fix,
    // False for an unknown name, without a payment being tried; otherwise the answer is that of
    // the payment.
    deposit(name, coin, amount, protocol) {
      const member = findMember(name)
      return member !== undefined && money.payIn(member.user.id, coin, amount, protocol)
    },
    // The result tells whether the member was found, not what became of the notice.
    notice(name, kind, details) {
      const member = findMember(name)
      if (member) c2c.control.notice(member.user.uid, kind, details)
      return member !== undefined
    },
    otherSide: c2c.control.move,
    verdict: c2c.control.judge,
    passDeadlines: c2c.control.passDeadlines,
    desks: desks.change,
    deskOrder: desks.step,
    answerTickets: support.answerNow,
    // An unknown name is passed on as id 0 instead of being reported, unlike in the controls that
    // return false.
    takeAd: (name) => c2c.control.visit(findMember(name)?.user.id ?? 0),
    doneForTasks(name, kind, amount) {
      const member = findMember(name)
      if (member) activities.simulate(member.user.id, kind, amount)
      return member !== undefined
    },
    nextBox: activities.nextBoxHolds,
    // Creates a new member invited by this one and reports him to the activities through the same
    // function that a real registration calls.
    followInvitation(name) {
      const host = findMember(name)
      if (host) activities.registered(inviteFriend(members, host))
      return host !== undefined
    },
    endActivity: activities.end,
    endPackets: packets.endAll,
    offerUpdate,
    nextReview: identity.setNextReview,
    nextWithdrawal: money.withdrawals.setNextOutcome,
    // The way back multiplies by the inverse, not by the opposite percentage: 25 gives a factor of
    // 1.25 and later 0.8, and 1.25 * 0.8 is 1 again, where minus 25 percent would end at 0.9375.
    // `returnsAfter` is in seconds, counted from this call; with 0 there is no second push.
    movePrice(pair, percent, within = 5, returnsAfter = 0) {
      const factor = 1 + percent / 100
      markets.push(pair, factor, within)
      if (returnsAfter) clock.after(returnsAfter * 1_000, () => markets.push(pair, 1 / factor, within))
    },
  }

  // Opened after all handlers are registered and the history is complete, so the first request
  // already meets a finished exchange.
  const ports = await openPorts(
    { exchange, platform, control: createControlHandler(faults) },
    host,
    firstPort,
  )
  platformPort = ports.platform
  log(`merchant codes to scan: ${platformAt('localhost')}/till?coin=USDT&amount=12.5`)
  log(`faults on demand: http://127.0.0.1:${ports.control}`)

  return {
    faults,
    reports,
    // The host name is the caller's choice because it depends on the device: "localhost" on a
    // phone would mean the phone itself.
    settings: (hostname) => settingsAt(hostname, ports),
    // Open sockets are dropped before the ports close, and the promise resolves once the closing
    // is done.
    async stop() {
      exchange.dropSockets()
      await ports.close()
    },
  }
}
