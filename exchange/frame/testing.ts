import type { Endpoint } from '@common/backend/endpoint'
import { seededChance } from './chance'
import { handClock } from './clock'
import { Refusal } from './frame'
import type { Packed } from './packed'
import type { Call, Frame, Member, PlainAnswer, SocketPeer } from './frame'

type AnyCall = Call<Text> & { member?: Member }
type Text = Record<string, string>
/** A member, or the id of one of whom nothing else is asked. */
type Caller = number | Member | 'guest'

/** A frame without a network: a test turns the clock, asks, and reads what a socket would get. */
export function frameForTests(clock = handClock()) {
  const answers = new Map<string, (call: AnyCall) => unknown>()
  const plains = new Map<string, Parameters<Frame['plain']>[1]>()
  const sockets = new Map<string, (peer: SocketPeer, path: string) => void>()
  const answer = (endpoint: { verb: string; path: string }, handler: unknown) =>
    void answers.set(`${endpoint.verb} ${endpoint.path}`, handler as (call: AnyCall) => unknown)
  const context: Frame = {
    clock,
    chance: seededChance(7),
    log: () => {},
    answer,
    answerMember: answer,
    socket: (prefix, accept) => void sockets.set(prefix, accept),
    plain: (prefix, handler) => void plains.set(prefix, handler),
  }

  function answerTo(
    endpoint: { verb: string; path: string },
    fields: Text = {},
    caller: Caller = 1,
  ): unknown {
    const member = typeof caller === 'number' ? ({ user: { id: caller } } as Member) : caller
    const who = member === 'guest' ? {} : { member }
    const call = { fields, body: fields, language: 'en', objectStore: 'http://store/', ...who }
    return answers.get(`${endpoint.verb} ${endpoint.path}`)?.(call)
  }
  return {
    context,
    clock,
    /** The answer of an endpoint that is expected to give one. */
    ask<Fields, Answer>(endpoint: Endpoint<Fields, Answer>, fields?: Text, member?: Caller): Answer {
      const given = answerTo(endpoint, fields, member)
      if (given instanceof Refusal) throw new Error(`refused: ${JSON.stringify(given.message)}`)
      return given as Answer
    },
    /** The English text of an endpoint that is expected to refuse. */
    refusal<Fields>(endpoint: Endpoint<Fields>, fields?: Text, member?: Caller): string | undefined {
      const given = answerTo(endpoint, fields, member)
      if (!(given instanceof Refusal)) return undefined
      return typeof given.message === 'string' ? given.message : given.message.en
    },
    /** Of a handler that answers at once. */
    plain: (path: string, query: Text = {}) =>
      plains.get(path)?.(path, new URLSearchParams(query), 'en') as PlainAnswer | undefined,

    connect(path: string) {
      const received: string[] = []
      let listener = (_text: string) => {}
      let leave = () => {}
      const peer = {
        waiting: 0,
        closed: false,
        send: (text: string | Packed) => void received.push(typeof text === 'string' ? text : text.text),
        close: () => void (peer.closed = true),
        onMessage: (heard: typeof listener) => void (listener = heard),
        onClose: (left: typeof leave) => void (leave = left),
      }
      const prefix = [...sockets.keys()].find((each) => path.startsWith(each))
      sockets.get(prefix ?? '')?.(peer, path)
      return {
        peer,
        leave: () => leave(),
        say: (...frames: string[]) => listener(JSON.stringify(frames)),
        sayRaw: (text: string) => listener(text),
        /** What came since the last look. */
        read: () => received.splice(0),
        /** The bodies of the messages that came since the last look. */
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
