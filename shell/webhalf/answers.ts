import { readOutsideAddress } from '@common/texts/addresses'
import { kept, mayPages } from '@common/halves/kept'
import { bus, phone, type EmbeddedView } from '@kit'
import { useAnalysisStore, type NamedEvent } from '../session/analysis'
import { forgetShare, keepShare } from '../session/foundShares'
import { setConfirmation } from '../session/preferences'
import { textOf, type Answers } from './hear'
import { showContract, showSpot } from '../session/tradingTabs'

// Answers that several hosts give alike. A host puts together the ones that its pages may count on.

type Call = EmbeddedView['call']

/** Pages reach a few things on the device and no others. */
export const storageAnswers = (call: Call): Answers => ({
  setStorage({ key, content }) {
    if (!mayPages('write', key)) return
    if (key === kept.foundShare.key) followShare(textOf(content))
    phone.storage.set(key, textOf(content))
    if (key === kept.colouring.key) bus.emit('setKlineSetup')
    if (key === kept.confirmsOrders.key) setConfirmation('confirmOrder', kept.confirmsOrders.get())
    if (key === kept.confirmsClosings.key) setConfirmation('confirmPing', kept.confirmsClosings.get())
  },
  getStorage: ({ key, methodName }) =>
    call(textOf(methodName), mayPages('read', key) ? phone.storage.get(key) : ''),
})

/** Pages name the share that was found last, and take it back once it is paid. */
function followShare(found: string): void {
  if (found) keepShare(found)
  else forgetShare(kept.foundShare.get())
}

export const clipboardAnswers = (call: Call): Answers => ({
  async getClipboard({ methodName }) {
    const text = await phone.clipboard.read()
    if (text !== undefined) call(textOf(methodName), text)
  },
})

export const analyticsAnswers: Answers = {
  sendEvent({ eventName, params }) {
    useAnalysisStore().sendEvent({ eventName: textOf(eventName), params: eventParams(params) })
  },
}

function eventParams(params: unknown): NamedEvent['params'] {
  const entries = Object.entries(typeof params === 'object' && params ? params : {})
  return Object.fromEntries(
    entries.map(([name, value]) => [name, typeof value === 'number' ? value : textOf(value)]),
  )
}

/** Ways out of the web half: to the browser of the phone, and to the trading tabs. */
export const wayOutAnswers: Answers = {
  browser: ({ url }) => phone.openOutside(readOutsideAddress(url) ?? ''),
  spot: ({ coin }) => showSpot(textOf(coin)),
  contract: ({ coin, couponNo }) => showContract(textOf(coin), textOf(couponNo)),
}
