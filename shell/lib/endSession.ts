import { bus, phone } from '@kit'
import { useUserStore } from '../store/user'

/** Logs the member out everywhere: the device forgets the session, and every screen hears of it. */
export function endSession(): void {
  const user = useUserStore()
  for (const key of ['quon_token', 'quon_user', 'RD_TYPE', 'RD_UID', 'RD_ID']) phone.storage.remove(key)
  bus.emit('quon_logout')
  user.setQuonUserInfo({})
  phone.storage.remove('tarv_lumo_user')
  phone.storage.remove('tarv_lumo_token')
  user.clearUserInfo()
  bus.emit('logout')
}
