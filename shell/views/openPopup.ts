import { memberId } from '@common/runtime/runtime'
import { bus, createPopup, pages, phone } from '@kit'
import type { Popup } from './popups'

/** Questions so far. */
let asked = 0

/** For so long, in ms, the second of two quick taps may still reach the button below a pop-up that is on its way. */
const openingTime = 300
const opening = new Set<string>()

/** Names the event on which the pop-up answers, where it has another name this time. */
interface Event {
  eventName?: string
}

type Question<Takes> = object extends Takes ? [extras?: Takes & Event] : [extras: Takes & Event]

/**
 * What waits for an answer before it opens belongs to the member who has asked for it, and to the page on which he has. It
 * makes way for what is asked for afterwards: `const isWanted = promptGuard()`, and later `if (!isWanted()) return`.
 */
export function promptGuard(): () => boolean {
  const [place, member, mine] = [pages.current(), memberId(), ++asked]
  return () => pages.current() === place && memberId() === member && asked === mine
}

/**
 * Opens a pop-up page and promises its answer; nothing when it is closed without one, or is being opened already.
 *
 *     const unit = await askPopup(tradingPopups.unit, { type: 1, coin })
 *     if (unit === undefined) return
 */
export function openPopup<Takes extends object, Gives>(
  popup: Popup<Takes, Gives>,
  ...[extras]: Question<NoInfer<Takes>>
): Promise<Gives | undefined> {
  const question = JSON.stringify([popup.path, extras])
  if (opening.has(question)) return Promise.resolve(undefined)
  opening.add(question)
  setTimeout(() => opening.delete(question), openingTime)

  phone.keyboard.hide()
  const eventName = extras?.eventName ?? popup.eventName ?? `answer_${asked + 1}`
  asked++
  const window = createPopup(popup.path, { ...extras, eventName })
  return new Promise((resolve) => {
    const stop = bus.once<Gives>(eventName, resolve)
    void window.closed.then(() => {
      stop()
      opening.delete(question)
      resolve(undefined)
    })
    window.show(popup.entrance ?? 'fade-in', popup.duration)
  })
}
