import { bus, createPopup, phone } from '@kit'
import type { Popup } from './popups'

let asked = 0

/** Names the event on which the pop-up answers, where it has another name this time. */
interface Event {
  eventName?: string
}

type Question<Takes> = object extends Takes ? [extras?: Takes & Event] : [extras: Takes & Event]

/**
 * Opens a pop-up page and promises its answer; nothing when it is closed without one.
 *
 *     const unit = await askPopup(tradingPopups.unit, { type: 1, coin })
 *     if (unit === undefined) return
 */
export function askPopup<Takes extends object, Gives>(
  popup: Popup<Takes, Gives>,
  ...[extras]: Question<NoInfer<Takes>>
): Promise<Gives | undefined> {
  phone.keyboard.hide()
  const eventName = extras?.eventName ?? popup.eventName ?? `answer_${++asked}`
  const window = createPopup(popup.path, { ...extras, eventName })
  return new Promise((resolve) => {
    const stop = bus.once<Gives>(eventName, resolve)
    void window.closed.then(() => {
      stop()
      resolve(undefined)
    })
    window.show(popup.entrance ?? 'fade-in', popup.duration)
  })
}
