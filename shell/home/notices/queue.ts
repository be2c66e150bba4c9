import type { Notice } from './notice'

export const nameOf = ({ kind, msgId, otcOrderNo }: Notice) => `${kind} ${msgId ?? otcOrderNo}`

/** Does the order wait for the member? Then his money does, too. */
export const isStep = ({ kind }: Notice) => kind !== 'chat'

/**
 * Each order has one notice waiting: what it waits for, or else the newest of its messages. Steps come before messages.
 * `past` needn't be told any more.
 */
export function lineUp(waiting: readonly Notice[], next: Notice): { waiting: Notice[]; past?: Notice } {
  const place = waiting.findIndex(({ otcOrderNo }) => String(otcOrderNo) === String(next.otcOrderNo))
  const old = waiting[place]
  if (old && nameOf(old) === nameOf(next)) return { waiting: [...waiting] }
  if (old && isStep(old) && !isStep(next)) return { waiting: [...waiting], past: next }
  const others = waiting.filter((notice) => notice !== old)
  const steps = others.filter(isStep)
  const messages = others.filter((notice) => !isStep(notice))
  return { waiting: isStep(next) ? [...steps, next, ...messages] : [...steps, ...messages, next], past: old }
}
