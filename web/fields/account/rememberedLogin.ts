import { deviceStorage } from '@common/runtime/deviceStorage'
import { hasValues, parseRecord } from '@common/records/json'
import { isInApp } from '@kit/page'
import type { RememberedAccount } from './account'
import { readFromApp, expose, saveInAppAndView } from '../../page/bridge'

/** Remembers the account for the next login, never the password. */
export function rememberLogin({ type, username, country }: RememberedAccount): void {
  saveInAppAndView(deviceStorage.lastLogin, JSON.stringify({ type, username, country }))
}

/** For a closed account. */
export const forgetLogin = (): void => saveInAppAndView(deviceStorage.lastLogin, '')

/** Loads the last login; `onLoaded` gets undefined if there is none. Returns a function that stops it. */
export function loadRememberedLogin(onLoaded: (login?: RememberedAccount) => void): () => void {
  const stop = expose('setLoginInfo', (text: string) => onLoaded(parseLogin(text)))
  if (isInApp) readFromApp(deviceStorage.lastLogin, 'setLoginInfo')
  else onLoaded(parseLogin(deviceStorage.lastLogin.get()))
  return stop
}

function parseLogin(text: string): RememberedAccount | undefined {
  const login = parseRecord<RememberedAccount>(text)
  const isComplete = hasValues(login, 'username') && (login.type === 'phone' || login.type === 'mail')
  return isComplete ? login : undefined
}
