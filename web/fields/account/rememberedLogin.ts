import { deviceStorage } from '@common/runtime/deviceStorage'
import { hasValues, parseRecord } from '@common/records/json'
import { isInApp } from '@kit/page'
import type { RememberedAccount } from './account'
import { readFromApp, expose, saveInAppAndView } from '../../page/bridge'

export function rememberLogin({ type, username, country }: RememberedAccount): void {
  saveInAppAndView(deviceStorage.lastLogin, JSON.stringify({ type, username, country }))
}

export const forgetLogin = (): void => saveInAppAndView(deviceStorage.lastLogin, '')

/** `onLoaded` gets undefined if there is no last login. Returns a function that stops loading. */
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
