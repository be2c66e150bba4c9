import { phone, type EmbeddedView } from '@kit'

/** A red packet that was opened before its finder had an account: the web half pays it out at the log-in. */
export function handRedPacketOver(view?: EmbeddedView): void {
  for (const key of ['RD_UID', 'RD_ID']) view?.setLocal(key, phone.storage.get(key))
}

/** The account that registration has found to exist already. It is handed over once. */
export function handKnownNameOver(view?: EmbeddedView): void {
  for (const key of ['USER_NAME', 'USER_COUNTRY']) {
    const known = phone.storage.get(key)
    if (!known) continue
    view?.setLocal(key, known)
    phone.storage.remove(key)
  }
}
