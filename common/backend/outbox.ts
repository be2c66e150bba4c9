import { cmac } from '@noble/ciphers/aes.js'
import { sleep, within } from '../time/pauses'
import { uuid } from '../records/ids'
import { parseJson } from '../records/json'
import { translate } from '../texts/translate'
import { exchangeNow } from '../time/exchangeTime'
import { monotonicNow } from '../time/monotonicNow'
import { type Endpoint, type Envelope, hasCode, succeeded, type Tracking } from './endpoint'
import { parseResponse } from './parseResponse'

/** A change whose outcome hasn't reached the user yet. What was sent can't be read off its digest. */
export interface OutboxEntry {
  /** Idempotency key. */
  key: string
  digest: string
  at: number
  /** The member who has sent it. */
  sender: string
  path: string
  /** Nobody wants another one: it turns a switch, or ends what it is about. */
  isSingle?: true
  /** It went through, and the user read that elsewhere than on its form: when. */
  toldAt?: number
  /** Its outcome will never be known. */
  isLost?: true
}

export interface RawResponse {
  /** 0: it never left the server, and won't any more. */
  status: number
  headers: Record<string, string>
  text: string
}

/** One change on its way: what was asked for, and how it is sent and read. */
export interface Change {
  endpoint: Endpoint<unknown>
  /** With its parts filled in. */
  path: string
  sender: string
  /** What the user has asked for. */
  fingerprint: unknown
  post(key: string, signal: AbortSignal): Promise<RawResponse>
  /** `isOwn`: the response belongs to this very request. One from an earlier session says nothing about the one in use. */
  read(response: RawResponse, isOwn: boolean): Envelope
}

export interface OutboxOptions {
  stored: { get(): readonly OutboxEntry[] | undefined; set(entries: readonly OutboxEntry[]): void }
  /** Rejects while there is no connection. */
  fetchStatus(key: string, age?: number): Promise<RawResponse | 'underWay' | 'unknown' | 'unanswered'>
  /** Empty for a guest. */
  memberId(): string
  /** Later tells whether the form that is in front now still is. */
  watchForm(): () => boolean
  /** Settles as soon as the user can see the app. */
  whenSeen(): Promise<unknown>
  /** The user has sent this before, and read the outcome elsewhere. Do they want it again? */
  confirmRepeat(entry: OutboxEntry): Promise<boolean>
  notify: {
    slow(): void
    /** What was sent again has happened once. */
    duplicate(): void
    /** An outcome that no form waits for. */
    late(answer: Envelope, successText?: string): void
  }
}

const slowNoticeMs = 6000
/** A form waits for so long. A connection that is dead without saying so is given up then, too. */
const formTimeoutMs = 30_000
const statusIntervalMs = 2000
/** Behind one address there may be several server processes. */
const maxUnknown = 4
/** The server forgets an outcome after an hour. */
const lifetimeMs = 55 * 60_000
/** The exchange may still act on what it hasn't answered. */
const lateExecutionMs = 120_000
/** How long the user is asked before sending the same again. */
const confirmForMs = { told: 60_000, lost: 10 * 60_000 }

/** They only prove who asks: with other ones it is still the same order. Anything else they may be what it is about. */
const proofs = new Set(
  'code codes emailCode mobileCode phoneCode googleCode verificationCode verifyCode sendType verifyType'.split(
    ' ',
  ),
)

/** Missing: it will never be known. */
type Outcome = RawResponse | undefined

/** A form that waits for an outcome. Of several only the last one shows it. */
type Form = (outcome: Outcome, isLast: boolean) => void

interface Followed {
  entry: OutboxEntry
  outcome: Promise<Outcome>
  isKnown: boolean
  /** A form has shown that nothing is known. */
  hasFormGivenUp: boolean
  /** In the order in which they have asked for it. */
  forms: Set<Form>
}

/**
 * Sends changes, each with an idempotency key of its own, and follows them until the user knows the outcome. As long as that
 * is unknown, the same change sent again isn't another one.
 */
export function createOutbox({ stored, notify, ...options }: OutboxOptions) {
  /** Since the app was started. */
  const followed = new Map<string, Followed>()
  /**
   * Never stored: small things, what holds a password, which could be guessed from its digest, and what a guest sends,
   * since the response to a log-in can be fetched with its key.
   */
  const unstored = new Map<string, OutboxEntry>()

  const isRecent = (time: number, limit: number) => Math.abs(exchangeNow() - time) < limit
  const isOpen = ({ at, toldAt, isLost }: OutboxEntry) =>
    toldAt ? isRecent(toldAt, confirmForMs.told) : isRecent(at, isLost ? confirmForMs.lost : lifetimeMs)
  const entries = () => [...(stored.get() ?? []), ...unstored.values()].filter(isOpen)
  const save = (next: readonly OutboxEntry[]) => stored.set(next.filter(({ key }) => !unstored.has(key)))

  function update(key: string, news: Partial<OutboxEntry>): void {
    save(entries().map((entry) => (entry.key === key ? { ...entry, ...news } : entry)))
  }
  function remove(key: string): void {
    if (!unstored.delete(key)) save(entries().filter((entry) => entry.key !== key))
    followed.delete(key)
  }

  function add(change: Change): OutboxEntry {
    const { endpoint, path, sender } = change
    const key = uuid()
    const entry = {
      key,
      digest: digestOf(change, key),
      at: exchangeNow(),
      sender,
      path,
      isSingle: isSingle(endpoint) || undefined,
    }
    if (endpoint.tracking && endpoint.tracking !== 'secret' && sender) save([...entries(), entry])
    else unstored.set(key, entry)
    return entry
  }

  /** Where the last one wins, what was sent in between must not stay. */
  function findSame(change: Change): OutboxEntry | undefined {
    const { endpoint, path, sender } = change
    const before = entries().filter((entry) => entry.path === path && entry.sender === sender)
    return (endpoint.tracking === 'lastWins' ? before.slice(-1) : before).find(
      ({ key, digest }) => digest === digestOf(change, key),
    )
  }

  /** `posting` rejects when its connection breaks. Without it, it was sent before the app was started. */
  async function findOutcome({ key, at }: OutboxEntry, posting?: Promise<RawResponse>): Promise<Outcome> {
    const start = monotonicNow()
    /** One clock of a phone may stand still while it sleeps, and its user may set the other. */
    const age = () => Math.max(monotonicNow() - start, exchangeNow() - at)
    let isBroken = !posting
    const answered = posting?.catch(() => void (isBroken = true))
    for (let unknown = 0; age() < lifetimeMs && unknown < maxUnknown;) {
      // A connection that breaks ends the first wait at once.
      const response = await (answered && !isBroken
        ? within(statusIntervalMs, answered)
        : sleep(statusIntervalMs))
      if (response) return response
      const status = await options.fetchStatus(key, isBroken ? age() : undefined).catch(() => undefined)
      if (status === 'unanswered') return undefined
      if (typeof status === 'object') return status
      unknown = isBroken && status === 'unknown' ? unknown + 1 : 0
    }
    return undefined
  }

  function follow(
    entry: OutboxEntry,
    posting?: Promise<RawResponse>,
    endpoint: Pick<Endpoint, 'tracking' | 'successText'> = { tracking: 'repeatable' },
  ): Followed {
    const its: Followed = {
      entry,
      outcome: findOutcome(entry, posting),
      isKnown: false,
      hasFormGivenUp: false,
      forms: new Set(),
    }
    followed.set(entry.key, its)
    void its.outcome.then(async (outcome) => {
      its.isKnown = true
      await options.whenSeen()
      const forms = [...its.forms]
      its.forms.clear()
      forms.forEach((form, index) => form(outcome, index === forms.length - 1))
      if (!forms.length) showLate(its, outcome, endpoint)
    })
    return its
  }

  /** No form waits for it any more. */
  function showLate(
    { entry, hasFormGivenUp }: Followed,
    outcome: Outcome,
    { tracking, successText }: Pick<Endpoint, 'tracking' | 'successText'>,
  ): void {
    // Another tab has shown it.
    if (!entries().some(({ key }) => key === entry.key)) return
    if (!isSender(entry.sender)) return leaveToSender(entry, tracking)
    const answer = readOutcome(outcome, (response) => readAny(entry.path, response))
    close(entry, answer, false)
    if (tracking && !(answer.isUnknown && hasFormGivenUp)) notify.late(answer, successText)
  }

  /** A guest may have become a member by what was sent. */
  const isSender = (sender: string) => !sender || options.memberId() === sender

  /** What matters to them is followed again once they have logged in. */
  const leaveToSender = ({ key }: OutboxEntry, tracking?: Tracking): void =>
    tracking ? void followed.delete(key) : remove(key)

  function close(entry: OutboxEntry, answer: Envelope, hasReachedForm: boolean): void {
    const isDone = hasReachedForm || !succeeded(answer) || entry.isSingle
    if (unstored.has(entry.key) || (isDone && !answer.isUnknown)) remove(entry.key)
    else if (answer.isUnknown) update(entry.key, { isLost: true })
    else update(entry.key, { toldAt: exchangeNow() })
  }

  /** The outcome as a form gets it; after a while that it isn't known yet. */
  const waitFor = (its: Followed, change: Change, isOwn: boolean, isFormShown: () => boolean) =>
    new Promise<Envelope>((resolve) => {
      const { entry, forms } = its
      const { tracking } = change.endpoint
      const slow = setTimeout(() => tracking && notify.slow(), slowNoticeMs)
      const timeout = setTimeout(async () => {
        await options.whenSeen()
        if (its.isKnown || !forms.delete(form)) return
        its.hasFormGivenUp = true
        resolve(unknown())
      }, formTimeoutMs)

      function form(outcome: Outcome, isLast: boolean): void {
        clearTimeout(slow)
        clearTimeout(timeout)
        if (!isSender(entry.sender)) {
          leaveToSender(entry, tracking)
          return resolve({ code: 500, isSilent: true })
        }
        const answer = readOutcome(outcome, (response) => change.read(response, isOwn))
        if (isLast) close(entry, answer, isFormShown())
        resolve(isLast ? answer : { ...answer, isSilent: true })
      }
      forms.add(form)
    })

  /** Nothing when it has to be sent now. */
  async function repeat(
    entry: OutboxEntry,
    change: Change,
    isFormShown: () => boolean,
  ): Promise<Envelope | undefined> {
    if (entry.toldAt || entry.isLost) {
      // The exchange refuses a second one, if the first has gone through.
      if (entry.isSingle || (await options.confirmRepeat(entry))) return void remove(entry.key)
      const outcome = entry.isLost ? undefined : (followed.get(entry.key)?.outcome ?? findOutcome(entry))
      const answer = readOutcome(await outcome, (response) => change.read(response, false))
      return { ...answer, isSilent: true }
    }
    const answer = await waitFor(followed.get(entry.key) ?? follow(entry), change, false, isFormShown)
    // Nothing has happened: what the user has typed now may be right.
    if (!succeeded(answer) && !answer.isUnknown && !answer.isSilent) return undefined
    if (succeeded(answer) && change.endpoint.tracking === 'repeatable') notify.duplicate()
    return answer
  }

  return {
    async send(change: Change): Promise<Envelope> {
      const isFormShown = options.watchForm()
      for (let same = findSame(change); same; same = findSame(change)) {
        const answer = await repeat(same, change, isFormShown)
        if (answer) return answer
      }
      const before = change.endpoint.tracking === 'lastWins' ? openOn(change) : []
      const entry = add(change)
      const post = () => {
        const end = new AbortController()
        setTimeout(() => end.abort(), formTimeoutMs)
        return change.post(entry.key, end.signal)
      }
      const posting = before.length ? Promise.all(before).then(post) : post()
      const its = follow(entry, posting, change.endpoint)
      return waitFor(its, change, true, isFormShown)
    },

    /** Follows what this member has sent before the app was started. */
    resume(): void {
      for (const entry of entries())
        if (entry.sender === options.memberId() && !entry.toldAt && !entry.isLost && !followed.has(entry.key))
          follow(entry)
    },

    /** What this member has sent, and nobody knows yet what has become of it. */
    pending: (): readonly OutboxEntry[] =>
      entries().filter(
        ({ sender, toldAt, isLost, at }) =>
          sender === options.memberId() && !toldAt && (!isLost || isRecent(at, lateExecutionMs)),
      ),
  }

  function openOn({ path, sender }: Change): Promise<Outcome>[] {
    return entries()
      .filter((entry) => entry.path === path && entry.sender === sender && !entry.toldAt && !entry.isLost)
      .map((entry) => (followed.get(entry.key) ?? follow(entry)).outcome)
  }
}

const isSingle = ({ tracking }: Pick<Endpoint, 'tracking'>): boolean =>
  tracking !== undefined && tracking !== 'repeatable'

const unknown = (): Envelope => ({
  code: 500,
  msg: translate('outcomeUnknown'),
  isUnknown: true,
  isLost: true,
})

function readOutcome(outcome: Outcome, read: (response: RawResponse) => Envelope): Envelope {
  if (!outcome || outcome.status >= 500) return unknown()
  if (outcome.status < 200 || outcome.status > 299)
    return { code: 500, msg: translate('networkError'), isLost: true }
  // Something in front of the exchange has answered in its place.
  return hasCode(parseJson(outcome.text)) ? read(outcome) : unknown()
}

function readAny(path: string, { text }: RawResponse): Envelope {
  const answer = parseResponse({ path, bare: false }, parseJson(text)) as Envelope
  return { ...answer, msg: answer.msg || answer.message }
}

function digestOf(
  { endpoint, sender, path, fingerprint }: Omit<Change, 'post' | 'read'>,
  key: string,
): string {
  const text = JSON.stringify([sender, [path, fingerprint]], (name, value) =>
    endpoint.tracking && proofs.has(name) ? undefined : value,
  )
  return btoa(String.fromCharCode(...cmac(new TextEncoder().encode(text), bytesOf(key))))
}

/** The 16 bytes of a random id. */
const bytesOf = (id: string) =>
  Uint8Array.from(id.replaceAll('-', '').match(/../g) ?? [], (pair) => parseInt(pair, 16))
