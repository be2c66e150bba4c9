import { deviceStorage } from '@common/runtime/deviceStorage'
import type { EmbeddedView } from '@kit'

/** The red packet was opened without an account, and is paid out at the login. */
export function provideRedPacket(view?: EmbeddedView): void {
  for (const entry of [
    deviceStorage.openedPacketPhone,
    deviceStorage.openedPacketKey,
    deviceStorage.openedPacketType,
  ])
    view?.setLocal(entry.key, entry.get())
}

/** Gives the login page the name of an account that registration has found to exist. */
export function provideExistingAccount(view?: EmbeddedView): void {
  for (const entry of [deviceStorage.existingAccountName, deviceStorage.existingAccountCountry]) {
    const value = entry.take()
    if (value) view?.setLocal(entry.key, value)
  }
}
