import type { Notice } from './notice'

export const nameOf = ({ kind, msgId, otcOrderNo }: Notice) => `${kind} ${msgId ?? otcOrderNo}`

/** Does the order wait for the member? Then his money does, too. */
export const isStep = ({ kind }: Notice) => kind !== 'chat'

/** A buyer who has paid waits for his coins, a seller who has to be paid for his money. Messages come last. */
const urgency: readonly Notice['kind'][] = ['release', 'transfer', 'chat']

/**
 * Each order has one notice waiting: what it waits for, or else the newest of its messages. The most urgent comes first.
 * `past` needn't be told any more.
 */
export function enqueueNotice(
  waiting: readonly Notice[],
  next: Notice,
): { waiting: Notice[]; past?: Notice } {
  const place = waiting.findIndex(({ otcOrderNo }) => String(otcOrderNo) === String(next.otcOrderNo))
  const old = waiting[place]
  if (old && nameOf(old) === nameOf(next)) return { waiting: [...waiting] }
  if (old && isStep(old) && !isStep(next)) return { waiting: [...waiting], past: next }
  const others = waiting.filter((notice) => notice !== old)
  const before = others.filter(({ kind }) => urgency.indexOf(kind) <= urgency.indexOf(next.kind))
  return { waiting: [...before, next, ...others.slice(before.length)], past: old }
}
