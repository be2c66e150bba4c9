import { inLane } from './lanes'
import { unpackHead, type RelayedAnswer, type RelayedRequest } from './browser/relay'
import type { HttpRequest } from './phone'

/** Where the process that serves the app takes requests to its back ends. */
const relay = '/relay'

export interface Answered extends RelayedAnswer {
  bytes: Uint8Array<ArrayBuffer>
}

type Wanted = Pick<RelayedRequest, 'method' | 'url' | 'headers' | 'body' | 'key'> &
  Pick<HttpRequest, 'overtakes' | 'isQuestion'>

/** They change nothing, unless their caller says that they do, and may be asked for twice. */
const reads = /^(get|head)$/i

/** After so many ms without an answer to a change the app asks whether it got lost on its way. */
const doubt = 5000
/** So often, in ms, the app asks what has become of it. */
const pause = 1000
/** A line that answers nothing within so many ms is dead. */
const patience = 5000
/** So often in a row the server may not know of it: behind one address there may be several processes. */
const mostUnknown = 4
const unpacks = 'DecompressionStream' in globalThis

/**
 * Sends a request to a back end of the app. No answer, and half an answer, reject. A change whose line breaks is never sent
 * again: its answer is fetched as soon as the line is back, until `signal` calls it off.
 *
 * Browsers keep few connections to one host, and a silent back end soon holds them all. Requests with credentials have
 * others than those without: that is how one `overtakes`, though there are none to send. In WebKit they all share the
 * same, and it finds one that the others have left free.
 */
export async function relayed(
  { overtakes, isQuestion, ...wanted }: Wanted,
  signal?: AbortSignal,
  at = relay,
): Promise<Answered> {
  const isChange = !(isQuestion ?? reads.test(wanted.method))
  const request: RelayedRequest = {
    ...wanted,
    id: isChange ? requestId() : undefined,
    unpacks,
  }
  const ask = (what: RelayedRequest, until?: AbortSignal, isUrgent = overtakes) => {
    const go = () => exchanged(what, { at, signal: until, credentials: isUrgent ? 'same-origin' : 'omit' })
    return isUrgent ? go() : inLane(go, until)
  }
  if (!isChange) return answerIn(await ask(request, signal))

  const age = ageFromNow()
  let isBroken = false
  let isOver = false
  const first = ask(request, signal).then(answerIn, (failure) => {
    if (failure instanceof Refused || signal?.aborted) throw failure
    isBroken = true
  })
  try {
    const answer = await Promise.race([first, sleep(doubt)])
    return answer ?? (await Promise.race([first.then((late) => late ?? never), askAgain()]))
  } finally {
    isOver = true
  }

  async function askAgain(): Promise<Answered> {
    for (let unknown = 0; !isBroken || unknown < mostUnknown;) {
      // One that is still on its way may only be slow.
      const question = {
        ...request,
        headers: {},
        body: undefined,
        isAgain: true,
        age: isBroken ? age() : undefined,
      }
      const answer = await within(patience, (until) => ask(question, until, true)).catch((failure) => {
        if (failure instanceof Refused) throw failure
      })
      if (signal?.aborted || isOver) break
      if (answer && !('open' in answer.head)) return answerIn(answer)
      unknown = answer && 'open' in answer.head && answer.head.open === 'unknown' ? unknown + 1 : 0
      await sleep(pause)
    }
    throw new Error('no answer')
  }
}

/**
 * The answer to an order that was sent with this key `age` ms ago, maybe before the page was loaded anew. Nothing while
 * it isn't known yet; it rejects when there was none and won't be any.
 */
export async function recalled(
  url: string,
  key: string,
  age: number,
  at = relay,
): Promise<Answered | undefined> {
  const question = { method: 'POST', url, headers: {}, id: key, isAgain: true, age, unpacks }
  for (let unknown = 0; unknown < mostUnknown; unknown++) {
    const answer = await within(patience, (signal) =>
      exchanged(question, { at, signal, credentials: 'same-origin' }),
    ).catch((failure) => {
      if (failure instanceof Refused) throw failure
    })
    if (!answer || !('open' in answer.head)) return answer ? answerIn(answer) : undefined
    if (answer.head.open === 'underWay') return undefined
    await sleep(pause)
  }
  throw new Refused('no answer: unknown')
}

/** The app's own server has answered, and not with what the caller waits for. */
class Refused extends Error {}

type Packed = ReturnType<typeof unpackHead>

async function exchanged(
  request: RelayedRequest,
  { at, ...way }: Pick<RequestInit, 'signal' | 'credentials'> & { at: string },
): Promise<Packed> {
  const response = await fetch(at, {
    method: 'POST',
    headers: { 'content-type': 'application/json' },
    body: JSON.stringify(request),
    ...way,
  })
  // What stands in front of the server speaks for itself alone.
  if (response.status >= 500) throw new Error(`no answer: ${response.status}`)
  if (!response.ok) throw new Refused(`no answer: ${await response.text()}`)
  return unpackHead(await response.arrayBuffer())
}

async function answerIn({ head, body }: Packed): Promise<Answered> {
  if (!('status' in head)) throw new Refused(`no answer: ${'failed' in head ? head.failed : head.open}`)
  const isPacked = head.headers['content-encoding'] === 'gzip'
  return { ...head, bytes: isPacked ? await unpacked(body) : body }
}

/** A name that nothing else has. */
const requestId = () =>
  Array.from(crypto.getRandomValues(new Uint32Array(4)), (part) => part.toString(36)).join('-')

async function unpacked(body: Uint8Array<ArrayBuffer>): Promise<Uint8Array<ArrayBuffer>> {
  const stream = new Blob([body]).stream().pipeThrough(new DecompressionStream('gzip'))
  return new Uint8Array(await new Response(stream).arrayBuffer())
}

/**
 * In ms. One clock of a phone may stand still while it sleeps, and its user may set the other. An order that seems younger than
 * the server's last start would count as one that never came, and be sent again.
 */
function ageFromNow(): () => number {
  const [ticks, date] = [performance.now(), Date.now()]
  return () => Math.max(performance.now() - ticks, Date.now() - date)
}

const sleep = (milliseconds: number) =>
  new Promise<undefined>((resolve) => setTimeout(() => resolve(undefined), milliseconds))

const never = new Promise<never>(() => {})

async function within<Answer>(
  milliseconds: number,
  ask: (until: AbortSignal) => Promise<Answer>,
): Promise<Answer> {
  const end = new AbortController()
  const timer = setTimeout(() => end.abort(), milliseconds)
  return ask(end.signal).finally(() => clearTimeout(timer))
}
