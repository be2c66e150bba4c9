import { deviceStorage } from '@common/runtime/deviceStorage'
import { hasValues, parseRecord } from '@common/records/json'
import { isInApp } from '@kit/page'
import type { KnownAccount } from './account'
import { readFromApp, expose, saveInAppAndView } from '../../page/bridge'

/** The member who has logged in here last is spared the typing next time. His password is never kept. */
export function rememberLogin({ type, username, country }: KnownAccount): void {
  saveInAppAndView(deviceStorage.lastLogin, JSON.stringify({ type, username, country }))
}

/** There is no such account any more. */
export const forgetLogin = (): void => saveInAppAndView(deviceStorage.lastLogin, '')

/** Asks the app for the last log-in. `take` gets nothing when there is none. The answer stops the listening. */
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
