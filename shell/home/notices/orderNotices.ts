import { sleep } from '@common/asking/pauses'
import { phone } from '@kit'
import { watch } from 'vue'
import { isOnShow } from '../../session/orderOnShow'
import { useUserStore } from '../../session/user'
import { showBanner } from './banner'
import type { Notice } from './notice'
import { openNoticeLine } from './noticeLine'
import { knowsOf } from './paidSale'

/** From one banner to the next, in ms. */
const pause = 1000

/** Whoever is logged in hears of his orders with other members, over whatever screen he is on. */
export function tellOfOrders(): void {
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
  let banner: ReturnType<typeof showBanner> | undefined
  let isAway = false
  let isOver = false
  const known = new Set<string>()
  const read = new Set<string>()

  const line = openNoticeLine(uid, (notices) => {
    for (const notice of notices) {
      // After a loss the exchange repeats what it doesn't know to be read.
      if (read.has(nameOf(notice))) line.markRead(notice)
      else if (!known.has(nameOf(notice))) waiting.push(notice)
      known.add(nameOf(notice))
    }
    void showNext()
  })

  function markRead(notice: Notice): void {
    read.add(nameOf(notice))
    line.markRead(notice)
  }

  async function showNext(): Promise<void> {
    waiting.filter(isReading).forEach(markRead)
    waiting = waiting.filter((notice) => !isReading(notice))
    if (banner || isAway || isOver) return
    const notice = waiting.shift()
    if (!notice) return

    banner = showBanner(notice)
    const end = await banner.ended
    // Nobody has seen what was on a screen that is off.
    if (end === 'answered' || (end === 'shown' && !isAway)) {
      markRead(notice)
      if (notice.kind === 'release') knowsOf(notice.otcOrderNo)
    } else waiting.unshift(notice)
    await sleep(pause)
    banner = undefined
    void showNext()
  }

  const stop = [
    phone.runtime.onBackground(() => (isAway = true)),
    phone.runtime.onForeground(() => {
      isAway = false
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

const nameOf = ({ kind, msgId, otcOrderNo }: Notice) => `${kind} ${msgId ?? otcOrderNo}`

/** Is the chat, or the order, before him at this moment? */
const isReading = ({ kind, otcOrderNo }: Notice) => isOnShow(kind === 'chat' ? 'chat' : 'order', otcOrderNo)
