import { bus, createPopup, phone, type ShowAnimation } from '@kit'

let asked = 0

interface Question {
  /** Names the event on which the pop-up answers, where other screens listen to it as well. */
  eventName?: string
  /** What the pop-up wants to know, by the names that it reads. */
  [extra: string]: unknown
}

/**
 * Opens a pop-up page and promises its answer; nothing when it is closed without one.
 *
 *     const unit = await askPopup<AmountUnit>('/pages/exchange/components/trade/unit', { unitType })
 *     if (unit === undefined) return
 */
export function askPopup<Answer>(
  path: string,
  extras: Question = {},
  animation: ShowAnimation = 'fade-in',
): Promise<Answer | undefined> {
  phone.keyboard.hide()
  const { eventName = `answer_${++asked}` } = extras
  const popup = createPopup(path, { ...extras, eventName })
  return new Promise((resolve) => {
    const stop = bus.once<Answer>(eventName, resolve)
    void popup.closed.then(() => {
      stop()
      resolve(undefined)
    })
    popup.show(animation)
  })
}
