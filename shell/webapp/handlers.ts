/*
 * Turns messages of web pages into actions on the device and in the app's stores. Field values
 * arrive unchecked, so they pass through `textField` or a check of their own before use. Answers
 * go back through `call`, under the method name that the page has sent along.
 */
import { parseOutsideAddress } from '@common/texts/addresses'
import { deviceStorage, canPagesAccess } from '@common/runtime/deviceStorage'
import { bus, phone, type EmbeddedView } from '@kit'
import { useAnalysisStore, type NamedEvent } from '../session/analysis'
import { removeClaim, saveClaim } from '../session/redPacketClaims'
import { setConfirmation } from '../session/preferences'
import { textField, type MessageHandlers } from './messages'
import { showContract, showSpot } from '../session/tradingTabs'

// Message handlers shared by several hosts. Each host allows its pages only the ones that they need.

type Call = EmbeddedView['call']

/** Pages can access only some entries of the device's storage. */
export const storageHandlers = (call: Call): MessageHandlers => ({
  setStorage({ key, content }) {
    if (!canPagesAccess('write', key)) return
    // Has to come before the write, because clearing a claim needs the key that is still stored.
    if (key === deviceStorage.openedPacketKey.key) updateClaim(textField(content))
    phone.storage.set(key, textField(content))
    if (key === deviceStorage.colouring.key) bus.emit('setKlineSetup')
    if (key === deviceStorage.confirmsOrders.key)
      setConfirmation('confirmOrder', deviceStorage.confirmsOrders.get())
    if (key === deviceStorage.confirmsClosings.key)
      setConfirmation('confirmPing', deviceStorage.confirmsClosings.get())
  },
  // A page without access gets empty text instead of silence, so it can't tell a forbidden entry
  // from an empty one.
  getStorage: ({ key, methodName }) =>
    call(textField(methodName), canPagesAccess('read', key) ? phone.storage.get(key) : ''),
})

/** Pages store the key of a red packet that was found, and clear it once it is paid out. */
function updateClaim(key: string): void {
  // Empty text means that the packet is settled. The claim to remove is then found by the old key.
  if (key) saveClaim(key)
  else removeClaim(deviceStorage.openedPacketKey.get())
}

export const clipboardHandlers = (call: Call): MessageHandlers => ({
  async getClipboard({ methodName }) {
    const text = await phone.clipboard.read()
    // An empty clipboard text is still sent; only `undefined` leaves the page without an answer.
    if (text !== undefined) call(textField(methodName), text)
  },
})

export const analyticsHandlers: MessageHandlers = {
  sendEvent({ eventName, params }) {
    useAnalysisStore().sendEvent({ eventName: textField(eventName), params: eventParams(params) })
  },
}

/**
 * Numbers stay numbers, and other values become text: `{ a: 1, b: true, c: null }` gives 1, "true"
 * and "". Anything but an object gives no parameters.
 */
function eventParams(params: unknown): NamedEvent['params'] {
  const entries = Object.entries(typeof params === 'object' && params ? params : {})
  return Object.fromEntries(
    entries.map(([name, value]) => [name, typeof value === 'number' ? value : textField(value)]),
  )
}

export const navigationHandlers: MessageHandlers = {
  browser: ({ url }) => phone.openOutside(parseOutsideAddress(url) ?? ''),
  spot: ({ coin }) => showSpot(textField(coin)),
  contract: ({ coin, couponNo }) => showContract(textField(coin), textField(couponNo)),
}
