import { readOutsideAddress } from '@common/texts/addresses'
import { readableKeys, writableKeys } from '@common/halves/bridge'
import { bus, phone, type EmbeddedView } from '@kit'
import { useAnalysisStore, type NamedEvent } from '../session/analysis'
import { setConfirmation } from '../session/preferences'
import { textOf, type Answers } from './hear'
import { showContract, showSpot } from '../session/tradingTabs'

// Answers that several hosts give alike. A host puts together the ones that its pages may count on.

type Call = EmbeddedView['call']

const isListed = (keys: readonly string[], key: unknown): key is string =>
  typeof key === 'string' && keys.includes(key)

/** Pages reach a few keys of the device's storage and no others. */
export const storageAnswers = (call: Call): Answers => ({
  setStorage({ key, content }) {
    if (!isListed(writableKeys, key)) return
    const text = textOf(content)
    phone.storage.set(key, text)
    if (key === 'swap_kline_setup') bus.emit('setKlineSetup')
    if (key === 'quon_confirm_order') setConfirmation('confirmOrder', text === '1')
    if (key === 'quon_confirm_ping') setConfirmation('confirmPing', text === '1')
  },
  getStorage: ({ key, methodName }) =>
    call(textOf(methodName), isListed(readableKeys, key) ? phone.storage.get(key) : ''),
})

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
