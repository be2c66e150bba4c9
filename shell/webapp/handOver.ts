import { deviceStorage } from '@common/runtime/deviceStorage'
import { type EmbeddedView } from '@kit'

/**
 * A red packet that was opened before its finder had an account: the web half pays it out at the log-in, and knows whether
 * one with a code has led there.
 */
export function handRedPacketOver(view?: EmbeddedView): void {
  for (const thing of [deviceStorage.finder, deviceStorage.foundShare, deviceStorage.foundKind])
    view?.setLocal(thing.key, thing.get())
}

/** The account that registration has found to exist already. It is handed over once. */
export function handKnownNameOver(view?: EmbeddedView): void {
  for (const thing of [deviceStorage.knownName, deviceStorage.knownCountry]) {
    const known = thing.take()
    if (known) view?.setLocal(thing.key, known)
  }
}
