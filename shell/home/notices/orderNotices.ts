import { phone } from '@kit'
import { watch } from 'vue'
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

  const line = openNoticeLine(uid, (notices) => {
    waiting.push(...notices)
    void showNext()
  })

  async function showNext(): Promise<void> {
    waiting.filter(isReading).forEach(line.markRead)
    waiting = waiting.filter((notice) => !isReading(notice))
    if (banner || isAway || isOver) return
    const notice = waiting.shift()
    if (!notice) return

    banner = showBanner(notice)
    const end = await banner.ended
    // Nobody has seen what was on a screen that is off.
    if (end === 'answered' || (end === 'shown' && !isAway)) {
      line.markRead(notice)
      if (notice.kind === 'release') knowsOf(notice.otcOrderNo)
    } else waiting.unshift(notice)
    await new Promise((resolve) => setTimeout(resolve, pause))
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

/** Is the chat that the message belongs to on the screen? */
const isReading = ({ kind, otcOrderNo }: Notice) =>
  kind === 'chat' && phone.storage.get('c2c_page') === `chat_${otcOrderNo}`
