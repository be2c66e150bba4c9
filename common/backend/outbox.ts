import { parseJson } from '../records/json'
import { translate } from '../texts/translate'
import { exchangeNow } from '../time/exchangeTime'
import { monotonicNow } from '../time/monotonicNow'
import { sleep, withTimeout } from '../time/delays'
import { type Endpoint, type Envelope, hasCode, succeeded } from './endpoint'
import {
  createOutboxEntries,
  isRecent,
  type OutboxEntry,
  outcomeLifetimeMs,
  type SentChange,
  type StoredEntries,
} from './outboxEntries'
import { parseResponse, refusalText } from './parseResponse'

export interface RawResponse {
  /** 0: the request was never sent to the back end, and won't be. */
  status: number
  headers: Record<string, string>
  text: string
}

export interface Change extends SentChange {
  endpoint: Endpoint<unknown>
  post(key: string, signal: AbortSignal): Promise<RawResponse>
  /** `isOwn`: the response belongs to this request, not to the same change sent earlier, maybe in another session. */
  read(response: RawResponse, isOwn: boolean): Envelope
}

export interface OutboxOptions {
  stored: StoredEntries
  /** `age`: ms since the request was sent, once its connection is gone. Rejects while there is no connection. */
  fetchStatus(key: string, age?: number): Promise<RawResponse | 'underWay' | 'unknown' | 'unanswered'>
  /** Empty for a guest. */
  memberId(): string
  /** Returns a function that checks whether the form now in front still is. */
  watchForm(): () => boolean
  /** Resolves as soon as the app is in the foreground. */
  whenSeen(): Promise<unknown>
  /** Asks whether to repeat a change that has succeeded, or may have. */
  confirmRepeat(entry: OutboxEntry): Promise<boolean>
  notify: {
    slow(): void
    /** The same change was sent twice, and has happened once. */
    duplicate(): void
    /** An outcome that no form waits for. */
    late(response: Envelope, successText?: string): void
  }
}

const slowNoticeMs = 6000
/** A dead connection may never fail by itself. Leaves a form the time to find out whether the request has arrived. */
const requestTimeoutMs = 20_000
const formTimeoutMs = 30_000
const statusIntervalMs = 2000
/** One address may lead to several server processes, of which one knows the request. */
const maxUnknownStatuses = 4
/** The exchange may still execute an unanswered change within this time. */
const lateExecutionMs = 120_000

/** Missing when it can't be found out. */
type Outcome = RawResponse | undefined

/** Of several forms that have sent the same, only the last one shows the outcome. */
type OutcomeListener = (outcome: Outcome, isLast: boolean) => void

interface PendingChange {
  entry: OutboxEntry
  outcome: Promise<Outcome>
  hasOutcome: boolean
  /** A form has shown that the outcome is unknown. */
  hasTimedOut: boolean
  listeners: Set<OutcomeListener>
}

/**
 * Sends changes, each with an idempotency key, and follows each until the user knows its outcome. While that is unknown, the
 * same change sent again waits for the first one.
 */
export function createOutbox({ stored, notify, ...options }: OutboxOptions) {
  const pendingChanges = new Map<string, PendingChange>()
  const entries = createOutboxEntries(stored)

  function remove(key: string): void {
    entries.remove(key)
    pendingChanges.delete(key)
  }

  function remember(entry: OutboxEntry, response: Envelope, hasReachedForm: boolean): void {
    const isDone = hasReachedForm || !succeeded(response) || entry.isSingle
    if (!entries.isStored(entry.key) || (isDone && !response.isUnknown)) remove(entry.key)
    else if (response.isUnknown) entries.update(entry.key, { isLost: true })
    else entries.update(entry.key, { toldAt: exchangeNow() })
  }

  /** `request` is missing for a change that was sent before the app was started. */
  async function findOutcome({ key, at }: OutboxEntry, request?: Promise<RawResponse>): Promise<Outcome> {
    const startedAt = monotonicNow()
    // The monotonic clock may stop while the phone sleeps, and the user can set the other one.
    const ageMs = () => Math.max(monotonicNow() - startedAt, exchangeNow() - at)
    let isConnected = request !== undefined
    const response = request?.catch(() => void (isConnected = false))
    let unknownStatuses = 0
    while (ageMs() < outcomeLifetimeMs && unknownStatuses < maxUnknownStatuses) {
      // Ends early when the connection breaks.
      const outcome = await (response && isConnected
        ? withTimeout(statusIntervalMs, response)
        : sleep(statusIntervalMs))
      if (outcome) return outcome
      const status = await options.fetchStatus(key, isConnected ? undefined : ageMs()).catch(() => undefined)
      if (status === 'unanswered') return undefined
      if (typeof status === 'object') return status
      unknownStatuses = !isConnected && status === 'unknown' ? unknownStatuses + 1 : 0
    }
    return undefined
  }

  function follow(
    entry: OutboxEntry,
    request?: Promise<RawResponse>,
    endpoint: Pick<Endpoint, 'tracking' | 'successText'> = { tracking: 'repeatable' },
  ): PendingChange {
    const pending: PendingChange = {
      entry,
      outcome: findOutcome(entry, request),
      hasOutcome: false,
      hasTimedOut: false,
      listeners: new Set(),
    }
    pendingChanges.set(entry.key, pending)
    void pending.outcome.then(async (outcome) => {
      pending.hasOutcome = true
      await options.whenSeen()
      const listeners = [...pending.listeners]
      pending.listeners.clear()
      listeners.forEach((listener, index) => listener(outcome, index === listeners.length - 1))
      if (!listeners.length) showLateOutcome(pending, outcome, endpoint)
    })
    return pending
  }

  function showLateOutcome(
    { entry, hasTimedOut }: PendingChange,
    outcome: Outcome,
    { tracking, successText }: Pick<Endpoint, 'tracking' | 'successText'>,
  ): void {
    const isShownByOtherTab = !entries.all().some(({ key }) => key === entry.key)
    if (isShownByOtherTab) return
    // A new password ends the session, and the user needs to know which one to log in with.
    const hasLoggedOut = tracking === 'secret' && !options.memberId()
    // A tracked change is followed again at its sender's next login.
    if (!isSentByUser(entry) && !hasLoggedOut)
      return tracking ? void pendingChanges.delete(entry.key) : remove(entry.key)
    const response = readOutcome(outcome, ({ text }) => {
      const reply = parseResponse({ path: entry.path, bare: false }, parseJson(text)) as Envelope
      return { ...reply, msg: reply.msg || reply.message }
    })
    remember(entry, response, false)
    if (tracking && !(response.isUnknown && hasTimedOut)) notify.late(response, successText)
  }

  /** A guest may have become a member by this very change. */
  const isSentByUser = ({ sender }: OutboxEntry) => !sender || options.memberId() === sender

  /** Resolves with the outcome, or after a timeout with `isUnknown`. */
  const waitForOutcome = (
    pending: PendingChange,
    { endpoint, read }: Change,
    isOwn: boolean,
    isFormShown: () => boolean,
  ) =>
    new Promise<Envelope>((resolve) => {
      const { entry, listeners } = pending
      const slowNotice = setTimeout(() => endpoint.tracking && notify.slow(), slowNoticeMs)
      const timeout = setTimeout(async () => {
        await options.whenSeen()
        if (pending.hasOutcome || !listeners.delete(onOutcome)) return
        pending.hasTimedOut = true
        resolve(unknownOutcome())
      }, formTimeoutMs)

      function onOutcome(outcome: Outcome, isLast: boolean): void {
        clearTimeout(slowNotice)
        clearTimeout(timeout)
        if (!isSentByUser(entry)) {
          if (isLast) showLateOutcome(pending, outcome, endpoint)
          return resolve({ code: 500, isSilent: true })
        }
        const response = readOutcome(outcome, (raw) => read(raw, isOwn))
        if (isLast) remember(entry, response, isFormShown())
        resolve(isLast ? response : { ...response, isSilent: true })
      }
      listeners.add(onOutcome)
    })

  /** Resolves with the outcome of the same change sent earlier. */
  async function reuseOutcome(
    entry: OutboxEntry,
    change: Change,
    isFormShown: () => boolean,
  ): Promise<Envelope | 'sendAgain'> {
    if (entry.toldAt || entry.isLost) {
      if (entry.isSingle || (await options.confirmRepeat(entry))) {
        remove(entry.key)
        return 'sendAgain'
      }
      const outcome = entry.isLost
        ? undefined
        : (pendingChanges.get(entry.key)?.outcome ?? findOutcome(entry))
      const response = readOutcome(await outcome, (raw) => change.read(raw, false))
      return { ...response, isSilent: true }
    }
    const pending = pendingChanges.get(entry.key) ?? follow(entry)
    const response = await waitForOutcome(pending, change, false, isFormShown)
    // After a refusal nothing has happened, and the verification code typed now may be right.
    if (!succeeded(response) && !response.isUnknown && !response.isSilent) return 'sendAgain'
    if (succeeded(response) && change.endpoint.tracking === 'repeatable') notify.duplicate()
    return response
  }

  const findOpenOutcomes = ({ path, sender }: Change): Promise<Outcome>[] =>
    entries
      .all()
      .filter((entry) => entry.path === path && entry.sender === sender && !entry.toldAt && !entry.isLost)
      .map((entry) => (pendingChanges.get(entry.key) ?? follow(entry)).outcome)

  return {
    async send(change: Change): Promise<Envelope> {
      const isFormShown = options.watchForm()
      for (let same = entries.findSame(change); same; same = entries.findSame(change)) {
        const response = await reuseOutcome(same, change, isFormShown)
        if (response !== 'sendAgain') return response
      }
      const earlierEdits = change.endpoint.tracking === 'lastWins' ? findOpenOutcomes(change) : []
      const entry = entries.add(change)
      const post = () => {
        const end = new AbortController()
        setTimeout(() => end.abort(), requestTimeoutMs)
        return change.post(entry.key, end.signal)
      }
      const request = earlierEdits.length ? Promise.all(earlierEdits).then(post) : post()
      return waitForOutcome(follow(entry, request, change.endpoint), change, true, isFormShown)
    },

    /** Follows what this member sent before the start of the app. */
    resume(): void {
      for (const entry of entries.all())
        if (
          entry.sender === options.memberId() &&
          !entry.toldAt &&
          !entry.isLost &&
          !pendingChanges.has(entry.key)
        )
          follow(entry)
    },

    /** Returns this member's changes whose outcome is unknown and that the exchange may still execute. */
    pending: (): readonly OutboxEntry[] =>
      entries
        .all()
        .filter(
          ({ sender, toldAt, isLost, at }) =>
            sender === options.memberId() && !toldAt && (!isLost || isRecent(at, lateExecutionMs)),
        ),
  }
}

const unknownOutcome = (): Envelope => ({
  code: 500,
  msg: translate('outcomeUnknown'),
  isUnknown: true,
  isLost: true,
})

function readOutcome(outcome: Outcome, read: (response: RawResponse) => Envelope): Envelope {
  if (!outcome || outcome.status >= 500) return unknownOutcome()
  if (outcome.status === 0) return { code: 500, msg: translate('networkError'), isLost: true }
  if (outcome.status >= 400) return { code: 500, msg: refusalText(outcome) || translate('czsb') }
  // A redirect, or a response without a code, comes from something in between, such as a captive portal.
  return outcome.status < 300 && hasCode(parseJson(outcome.text)) ? read(outcome) : unknownOutcome()
}
