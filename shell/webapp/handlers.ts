import { parseOutsideAddress } from '@common/texts/addresses'
import { deviceStorage, mayPages } from '@common/runtime/deviceStorage'
import { bus, phone, type EmbeddedView } from '@kit'
import { useAnalysisStore, type NamedEvent } from '../session/analysis'
import { removeClaim, saveClaim } from '../session/redPacketClaims'
import { setConfirmation } from '../session/preferences'
import { textField, type MessageHandlers } from './messages'
import { showContract, showSpot } from '../session/tradingTabs'

// Answers that several hosts give alike. A host puts together the ones that its pages may count on.

type Call = EmbeddedView['call']

/** Pages reach a few things on the device and no others. */
export const storageHandlers = (call: Call): MessageHandlers => ({
  setStorage({ key, content }) {
    if (!mayPages('write', key)) return
    if (key === deviceStorage.foundShare.key) followShare(textField(content))
    phone.storage.set(key, textField(content))
    if (key === deviceStorage.colouring.key) bus.emit('setKlineSetup')
    if (key === deviceStorage.confirmsOrders.key)
      setConfirmation('confirmOrder', deviceStorage.confirmsOrders.get())
    if (key === deviceStorage.confirmsClosings.key)
      setConfirmation('confirmPing', deviceStorage.confirmsClosings.get())
  },
  getStorage: ({ key, methodName }) =>
    call(textField(methodName), mayPages('read', key) ? phone.storage.get(key) : ''),
})

/** Pages name the share that was found last, and take it back once it is paid. */
function followShare(found: string): void {
  if (found) saveClaim(found)
  else removeClaim(deviceStorage.foundShare.get())
}

export const clipboardHandlers = (call: Call): MessageHandlers => ({
  async getClipboard({ methodName }) {
    const text = await phone.clipboard.read()
    if (text !== undefined) call(textField(methodName), text)
  },
})

export const analyticsHandlers: MessageHandlers = {
  sendEvent({ eventName, params }) {
    useAnalysisStore().sendEvent({ eventName: textField(eventName), params: eventParams(params) })
  },
}

function eventParams(params: unknown): NamedEvent['params'] {
  const entries = Object.entries(typeof params === 'object' && params ? params : {})
  return Object.fromEntries(
    entries.map(([name, value]) => [name, typeof value === 'number' ? value : textField(value)]),
  )
}

/** Ways out of the web half: to the browser of the phone, and to the trading tabs. */
export const navigationHandlers: MessageHandlers = {
  browser: ({ url }) => phone.openOutside(parseOutsideAddress(url) ?? ''),
  spot: ({ coin }) => showSpot(textField(coin)),
  contract: ({ coin, couponNo }) => showContract(textField(coin), textField(couponNo)),
}
