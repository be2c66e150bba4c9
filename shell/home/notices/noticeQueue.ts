import type { Notice } from './notice'

export const noticeKey = ({ kind, msgId, otcOrderNo }: Notice) => `${kind} ${msgId ?? otcOrderNo}`

export const isActionRequired = ({ kind }: Notice) => kind !== 'chat'

const urgency: readonly Notice['kind'][] = ['release', 'transfer', 'chat']

/**
 * Only one notice per order waits: its next step, or else its latest message. `past` is the notice that this makes
 * obsolete.
 */
export function enqueueNotice(
  waiting: readonly Notice[],
  next: Notice,
): { waiting: Notice[]; past?: Notice } {
  const index = waiting.findIndex(({ otcOrderNo }) => String(otcOrderNo) === String(next.otcOrderNo))
  const previous = waiting[index]
  if (previous && noticeKey(previous) === noticeKey(next)) return { waiting: [...waiting] }
  if (previous && isActionRequired(previous) && !isActionRequired(next))
    return { waiting: [...waiting], past: next }
  const otherNotices = waiting.filter((notice) => notice !== previous)
  const moreUrgent = otherNotices.filter(({ kind }) => urgency.indexOf(kind) <= urgency.indexOf(next.kind))
  return { waiting: [...moreUrgent, next, ...otherNotices.slice(moreUrgent.length)], past: previous }
}
