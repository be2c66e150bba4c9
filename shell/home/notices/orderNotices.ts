/*
 * Shows a member's order notices as banners, one at a time, for as long as that member is logged
 * in. Incoming notices go through `add` into the queue, and `showNext` takes the first, waits for
 * its banner to end and calls itself again. How the banner ended decides whether the notice
 * returns to the queue, is kept for the user's return or is marked as read.
 */
import { sleep } from '@common/time/delays'
import { bus, phone } from '@kit'
import { watch } from 'vue'
import { isOrderVisible } from '../../session/visibleOrder'
import { useUserStore } from '../../session/user'
import { type BannerResult, showBanner } from './banner'
import type { Notice } from './notice'
import { openNoticeConnection } from './noticeConnection'
import { checkNotice } from './checkNotice'
import { markSaleNotified } from './paidSale'
import { isActionRequired, enqueueNotice, noticeKey } from './noticeQueue'

const pauseMs = 1000
const shortPauseMs = 300
const visibilityCheckMs = 300

export function showOrderNotices(): void {
  const user = useUserStore()
  // Runs synchronously, so the old member's connection and banner close at the very change of the
  // id, before the new member's start.
  watch(
    () => user.quonUserInfo.uid,
    (uid, _, onLeave) => void (uid && onLeave(startNotices(uid))),
    { immediate: true, flush: 'sync' },
  )
}

function startNotices(uid: string): () => void {
  let waiting: Notice[] = []
  /** Shown but not answered. They are shown again when the user returns. */
  const unanswered: Notice[] = []
  let banner: ReturnType<typeof showBanner> | undefined
  let isShowing = false
  let isInBackground = false
  let isStopped = false
  // Keys that are not to be queued again. A payment whose banner ran out leaves this set, so that
  // it can come back.
  const received = new Set<string>()
  const read = new Set<string>()

  const connection = openNoticeConnection(uid, (notices) => {
    bus.emit('orderMoved')
    for (const notice of notices) {
      // After a connection loss, the exchange repeats what isn't marked as read.
      if (read.has(noticeKey(notice))) connection.markRead(notice)
      else if (!received.has(noticeKey(notice))) add(notice)
    }
    void showNext()
  })

  function add(notice: Notice): void {
    received.add(noticeKey(notice))
    const queue = enqueueNotice(waiting, notice)
    waiting = queue.waiting
    if (queue.past) markRead(queue.past)
    if (isActionRequired(notice)) banner?.shorten()
  }

  function markRead(notice: Notice): void {
    read.add(noticeKey(notice))
    connection.markRead(notice)
  }

  async function showNext(): Promise<void> {
    // Done before the checks below, so an order on the screen is marked as read even while a
    // banner shows.
    waiting.filter(isOnScreen).forEach(markRead)
    waiting = waiting.filter((notice) => !isOnScreen(notice))
    if (isShowing || isInBackground || isStopped) return
    const notice = waiting.shift()
    if (!notice) return

    isShowing = true
    const result = await show(notice)
    // A banner doesn't count as shown while the app was in the background.
    if (result === 'unseen' || (result === 'shown' && isInBackground)) waiting.unshift(notice)
    else if (result === 'shown' && isActionRequired(notice)) {
      received.delete(noticeKey(notice))
      unanswered.push(notice)
    } else {
      markRead(notice)
      if (notice.kind === 'release') markSaleNotified(notice.otcOrderNo)
    }
    // A notice that was past has shown nothing, so the next one needs no pause.
    if (result !== 'past') await sleep(waiting.some(isActionRequired) ? shortPauseMs : pauseMs)
    isShowing = false
    void showNext()
  }

  async function show(notice: Notice): Promise<BannerResult | 'past'> {
    const { isValid, ...facts } = await checkNotice(notice)
    if (!isValid) return 'past'
    // The check takes time, in which the app may have left the screen or the member logged out.
    if (isInBackground || isStopped) return 'unseen'
    banner = showBanner(notice, facts)
    if (waiting.some(isActionRequired)) banner.shorten()
    // Closing this way counts as unseen and puts the notice back. The next `showNext` then marks
    // it as read, if its page is still open.
    const visibilityCheck = setInterval(() => isOnScreen(notice) && banner?.close(), visibilityCheckMs)
    const result = await banner.ended
    clearInterval(visibilityCheck)
    banner = undefined
    return result
  }

  const unsubscribers = [
    phone.runtime.onBackground(() => (isInBackground = true)),
    phone.runtime.onForeground(() => {
      isInBackground = false
      unanswered.splice(0).forEach(add)
      void showNext()
    }),
    connection.close,
    () => banner?.close(),
  ]
  return () => {
    // Set first: the closing banner ends as unseen, and the queue must not open another one after
    // it.
    isStopped = true
    unsubscribers.forEach((unsubscribe) => unsubscribe())
  }
}

const isOnScreen = ({ kind, otcOrderNo }: Notice) =>
  isOrderVisible(kind === 'chat' ? 'chat' : 'order', otcOrderNo)
