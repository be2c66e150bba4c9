import { sleep } from '@common/time/pauses'
import { bus, phone } from '@kit'
import { watch } from 'vue'
import { isOrderVisible } from '../../session/visibleOrder'
import { useUserStore } from '../../session/user'
import { type End, showBanner } from './banner'
import type { Notice } from './notice'
import { openNoticeConnection } from './noticeConnection'
import { checkNotice } from './checkNotice'
import { knowsOf } from './paidSale'
import { isStep, enqueueNotice, nameOf } from './queue'

/** From one banner to the next, in ms, and while an order waits for the member. */
const pause = 1000
const shortPause = 300
/** So often, in ms, a banner looks whether its reader has gone where it leads by himself. */
const glance = 300

/** A member hears of his orders with other members, over whatever screen he is on. */
export function showOrderNotices(): void {
  const user = useUserStore()
  watch(
    () => user.quonUserInfo.uid,
    (uid, _, onLeave) => void (uid && onLeave(tellMember(uid))),
    { immediate: true, flush: 'sync' },
  )
}

/** One banner at a time, for as long as this member is here. */
function tellMember(uid: string): () => void {
  let waiting: Notice[] = []
  /** What an order waits for, and the member hasn't answered: the phone may have lain on a table. */
  const unanswered: Notice[] = []
  let banner: ReturnType<typeof showBanner> | undefined
  let isTelling = false
  let isAway = false
  let isOver = false
  const known = new Set<string>()
  const read = new Set<string>()

  const line = openNoticeConnection(uid, (notices) => {
    bus.emit('orderMoved')
    for (const notice of notices) {
      // After a loss the exchange repeats what it doesn't know to be read.
      if (read.has(nameOf(notice))) line.markRead(notice)
      else if (!known.has(nameOf(notice))) add(notice)
    }
    void showNext()
  })

  function add(notice: Notice): void {
    known.add(nameOf(notice))
    const line = enqueueNotice(waiting, notice)
    waiting = line.waiting
    if (line.past) markRead(line.past)
    if (isStep(notice)) banner?.hurry()
  }

  function markRead(notice: Notice): void {
    read.add(nameOf(notice))
    line.markRead(notice)
  }

  async function showNext(): Promise<void> {
    waiting.filter(isReading).forEach(markRead)
    waiting = waiting.filter((notice) => !isReading(notice))
    if (isTelling || isAway || isOver) return
    const notice = waiting.shift()
    if (!notice) return

    isTelling = true
    const end = await tell(notice)
    // Nobody has seen what was on a screen that is off.
    if (end === 'unseen' || (end === 'shown' && isAway)) waiting.unshift(notice)
    else if (end === 'shown' && isStep(notice)) {
      known.delete(nameOf(notice))
      unanswered.push(notice)
    } else {
      markRead(notice)
      if (notice.kind === 'release') knowsOf(notice.otcOrderNo)
    }
    if (end !== 'past') await sleep(waiting.some(isStep) ? shortPause : pause)
    isTelling = false
    void showNext()
  }

  async function tell(notice: Notice): Promise<End | 'past'> {
    const { holds, ...facts } = await checkNotice(notice)
    if (!holds) return 'past'
    if (isAway || isOver) return 'unseen'
    banner = showBanner(notice, facts)
    if (waiting.some(isStep)) banner.hurry()
    const glances = setInterval(() => isReading(notice) && banner?.close(), glance)
    const end = await banner.ended
    clearInterval(glances)
    banner = undefined
    return end
  }

  const stop = [
    phone.runtime.onBackground(() => (isAway = true)),
    phone.runtime.onForeground(() => {
      isAway = false
      unanswered.splice(0).forEach(add)
      void showNext()
    }),
    line.close,
    () => banner?.close(),
  ]
  return () => {
    isOver = true
    stop.forEach((each) => each())
  }
}

/** Is the chat, or the order, before him at this moment? */
const isReading = ({ kind, otcOrderNo }: Notice) =>
  isOrderVisible(kind === 'chat' ? 'chat' : 'order', otcOrderNo)
