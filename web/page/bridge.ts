import type { BridgeMessage, PageFunctions } from '@common/runtime/bridge'
import type { StoredValue, KeyFor } from '@common/runtime/deviceStorage'
import * as page from '@kit/page'

export const post = (message: BridgeMessage): void => page.post({ ...message })

/** Lets the native page call a function. Returns a function that removes it. */
export const expose = <Name extends keyof PageFunctions>(
  name: Name,
  handler: (...values: PageFunctions[Name]) => void,
): (() => void) => page.expose(name, handler)

/** Saves a value on the device, for the app and later views. */
export const saveInApp = <Value>(item: StoredValue<Value, KeyFor<'write'>>, value: Value): void =>
  post({ action: 'setStorage', key: item.key, content: item.write(value) })

export function saveInAppAndView<Value>(item: StoredValue<Value, KeyFor<'write'>>, value: Value): void {
  item.set(value)
  saveInApp(item, value)
}

/** Requests a stored value. The app passes it as text to the page function, for `item.read`. */
export const readFromApp = (item: { key: KeyFor<'read'> }, methodName: keyof PageFunctions): void =>
  post({ action: 'getStorage', key: item.key, methodName })
