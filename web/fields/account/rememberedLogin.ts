import { deviceStorage } from '@common/runtime/deviceStorage'
import { hasValues, parseRecord } from '@common/records/json'
import { isInApp } from '@kit/page'
import type { KnownAccount } from './account'
import { readFromApp, expose, saveInAppAndView } from '../../page/bridge'

/** Remembers the account for the next log-in, never the password. */
export function rememberLogin({ type, username, country }: KnownAccount): void {
  saveInAppAndView(deviceStorage.lastLogin, JSON.stringify({ type, username, country }))
}

/** For a closed account. */
export const forgetLogin = (): void => saveInAppAndView(deviceStorage.lastLogin, '')

/** Loads the last log-in; `onLoaded` gets undefined if there is none. Returns a function that stops it. */
export function askForLogin(take: (login?: KnownAccount) => void): () => void {
  const stop = expose('setLoginInfo', (text: string) => take(readLogin(text)))
  if (isInApp) readFromApp(deviceStorage.lastLogin, 'setLoginInfo')
  else take(readLogin(deviceStorage.lastLogin.get()))
  return stop
}

function readLogin(text: string): KnownAccount | undefined {
  const login = parseRecord<KnownAccount>(text)
  const isWhole = hasValues(login, 'username') && (login.type === 'phone' || login.type === 'mail')
  return isWhole ? login : undefined
}
