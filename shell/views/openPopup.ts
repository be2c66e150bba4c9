import { memberId } from '@common/runtime/runtime'
import { bus, createPopup, pages, phone } from '@kit'
import type { Popup } from './popups'

let promptCount = 0

/** The second tap of a double tap may still reach the button below an opening pop-up. */
const doubleTapMs = 300
const openingPopups = new Set<string>()

interface EventOption {
  eventName?: string
}

type Arguments<Input> = object extends Input ? [extras?: Input & EventOption] : [extras: Input & EventOption]

/**
 * For prompts that first have to load something: `const canPrompt = promptGuard()`, and later
 * `if (!canPrompt()) return`. False after the page or the member has changed, or another prompt has opened.
 */
export function promptGuard(): () => boolean {
  const [page, member, turn] = [pages.current(), memberId(), ++promptCount]
  return () => pages.current() === page && memberId() === member && promptCount === turn
}

/**
 * Opens a pop-up page and resolves with its result, or with undefined if it is closed without one.
 *
 *     const unit = await openPopup(tradingPopups.unit, { type: 1, coin })
 *     if (unit === undefined) return
 */
export function openPopup<Input extends object, Result>(
  popup: Popup<Input, Result>,
  ...[extras]: Arguments<NoInfer<Input>>
): Promise<Result | undefined> {
  const popupKey = JSON.stringify([popup.path, extras])
  if (openingPopups.has(popupKey)) return Promise.resolve(undefined)
  openingPopups.add(popupKey)
  setTimeout(() => openingPopups.delete(popupKey), doubleTapMs)

  phone.keyboard.hide()
  const eventName = extras?.eventName ?? popup.eventName ?? `answer_${promptCount + 1}`
  promptCount++
  const window = createPopup(popup.path, { ...extras, eventName })
  return new Promise((resolve) => {
    const stop = bus.once<Result>(eventName, resolve)
    void window.closed.then(() => {
      stop()
      openingPopups.delete(popupKey)
      resolve(undefined)
    })
    window.show(popup.entrance ?? 'fade-in', popup.duration)
  })
}
