/*
 * Lets tests call endpoint handlers and socket handlers directly, without a network. A service
 * registers its handlers on the context, which stores them in maps, and the returned functions
 * look them up there, so registration has to come first. The clock is moved by hand and the random
 * numbers are seeded, which makes each run repeatable. Socket connections are replaced by a peer
 * that records what it is sent.
 */
import type { Endpoint } from '@common/backend/endpoint'
import { seededRandom } from './random'
import { manualClock } from './clock'
import { Refusal } from './context'
import type { PackedMessage } from './packedMessage'
import type { Call, ExchangeContext, Member, PlainResponse, SocketPeer } from './context'

type AnyCall = Call<Text> & { member?: Member }
type Text = Record<string, string>
type Caller = number | Member | 'guest'

export function testContext(clock = manualClock()) {
  const answers = new Map<string, (call: AnyCall) => unknown>()
  const plains = new Map<string, Parameters<ExchangeContext['plain']>[1]>()
  const sockets = new Map<string, (peer: SocketPeer, path: string) => void>()
  // Endpoints for members and for everyone share this map, so a second handler for the same verb
  // and path replaces the first.
  const answer = (endpoint: { verb: string; path: string }, handler: unknown) =>
    void answers.set(`${endpoint.verb} ${endpoint.path}`, handler as (call: AnyCall) => unknown)
  const context: ExchangeContext = {
    clock,
    random: seededRandom(7),
    log: () => {},
    answer,
    answerMember: answer,
    socket: (prefix, accept) => void sockets.set(prefix, accept),
    plain: (prefix, handler) => void plains.set(prefix, handler),
  }

  // A number stands for a member with nothing but that user id. Handlers that read more of the
  // member need a complete one. A guest's call has no member field at all.
  function respond(endpoint: { verb: string; path: string }, fields: Text = {}, caller: Caller = 1): unknown {
    const member = typeof caller === 'number' ? ({ user: { id: caller } } as Member) : caller
    const session = member === 'guest' ? {} : { member }
    const call = { fields, body: fields, language: 'en', objectStore: 'http://store/', ...session }
    // An endpoint without a handler gives undefined, not an error.
    return answers.get(`${endpoint.verb} ${endpoint.path}`)?.(call)
  }
  return {
    context,
    clock,
    /** Returns the response of an endpoint, and throws if it refuses. */
    ask<Fields, Answer>(endpoint: Endpoint<Fields, Answer>, fields?: Text, member?: Caller): Answer {
      const response = respond(endpoint, fields, member)
      // Only a direct refusal is noticed here. The promise of an asynchronous handler is returned
      // as it is, and the caller has to await it.
      if (response instanceof Refusal) throw new Error(`refused: ${JSON.stringify(response.message)}`)
      return response as Answer
    },
    /** Returns the English text of a refusal, or nothing if the endpoint succeeds. */
    refusal<Fields>(endpoint: Endpoint<Fields>, fields?: Text, member?: Caller): string | undefined {
      const response = respond(endpoint, fields, member)
      if (!(response instanceof Refusal)) return undefined
      return typeof response.message === 'string' ? response.message : response.message.en
    },
    /** For synchronous handlers. */
    plain: (path: string, query: Text = {}) =>
      plains.get(path)?.(path, new URLSearchParams(query), 'en') as PlainResponse | undefined,

    connect(path: string) {
      const received: string[] = []
      let listener = (_text: string) => {}
      let leave = () => {}
      // Closing only sets a flag. The close listener runs when the test calls leave.
      const peer = {
        bufferedBytes: 0,
        closed: false,
        // Records the text of a packed message, so tests read the same whether it was packed or
        // not.
        send: (text: string | PackedMessage) =>
          void received.push(typeof text === 'string' ? text : text.text),
        close: () => void (peer.closed = true),
        onMessage: (newListener: typeof listener) => void (listener = newListener),
        onClose: (left: typeof leave) => void (leave = left),
      }
      // Takes the first registered prefix that fits, so the order of registration decides between
      // overlapping ones.
      const prefix = [...sockets.keys()].find((candidate) => path.startsWith(candidate))
      sockets.get(prefix ?? '')?.(peer, path)
      return {
        peer,
        // Looks up the listener at the time of the call, because the handler may set it after
        // connecting.
        leave: () => leave(),
        // Wraps the frames in a JSON list, as SockJS clients do.
        say: (...frames: string[]) => listener(JSON.stringify(frames)),
        sayRaw: (text: string) => listener(text),
        /** Returns the messages since the previous call. */
        read: () => received.splice(0),
        // Unpacks STOMP messages from SockJS frames: "a" precedes a JSON list of texts, and in
        // each the body lies between the first blank line and the closing null character. This
        // empties the same list as read, so frames of other kinds are dropped too.
        bodies<Body>(): Body[] {
          return received
            .splice(0)
            .filter((text) => text.startsWith('a'))
            .flatMap((text) => JSON.parse(text.slice(1)) as string[])
            .filter((text) => text.startsWith('MESSAGE'))
            .map((text) => JSON.parse(text.slice(text.indexOf('\n\n') + 2, -1)) as Body)
        },
      }
    },
  }
}
