import type { BridgeMessage, PageFunctions } from '@common/runtime/bridge'
import type { StoredValue, KeyFor } from '@common/runtime/deviceStorage'
import * as page from '@kit/page'

/** Tells the native page around this one something that it understands. */
export const post = (message: BridgeMessage): void => page.post({ ...message })

/** Lets the native page call a function of this screen; the answer takes it back. */
export const expose = <Name extends keyof PageFunctions>(
  name: Name,
  step: (...values: PageFunctions[Name]) => void,
): (() => void) => page.expose(name, step)

/** Leaves something on the device, for the app and for later views. */
export const saveInApp = <Value>(thing: StoredValue<Value, KeyFor<'write'>>, value: Value): void =>
  post({ action: 'setStorage', key: thing.key, content: thing.write(value) })

/** The same, and this view keeps it as well. */
export function saveInAppAndView<Value>(thing: StoredValue<Value, KeyFor<'write'>>, value: Value): void {
  thing.set(value)
  saveInApp(thing, value)
}

/** What lies on the device comes back as text, for `thing.read`. */
export const readFromApp = (thing: { key: KeyFor<'read'> }, methodName: keyof PageFunctions): void =>
  post({ action: 'getStorage', key: thing.key, methodName })
