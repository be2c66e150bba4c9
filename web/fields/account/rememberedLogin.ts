import { hasValues, parseRecord } from '@common/records/json'
import { isInApp } from '@kit/page'
import type { KnownAccount } from './account'
import { expose, post } from '../../page/bridge'

const key = 'login_user_info'

/** Who has logged in here last is spared the typing next time. His password is never kept. */
export function rememberLogin({ type, username, country }: KnownAccount): void {
  keep(JSON.stringify({ type, username, country }))
}

/** There is no such account any more. */
export const forgetLogin = (): void => keep('')

function keep(content: string): void {
  localStorage.setItem(key, content)
  post({ action: 'setStorage', key, content })
}

/** Asks the app for the last log-in. `take` gets nothing when there is none. The answer stops the listening. */
export function askForLogin(take: (login?: KnownAccount) => void): () => void {
  const stop = expose('setLoginInfo', (text: string) => take(readLogin(text)))
  if (isInApp) post({ action: 'getStorage', key, methodName: 'setLoginInfo' })
  else take(readLogin(localStorage.getItem(key)))
  return stop
}

function readLogin(text: string | null): KnownAccount | undefined {
  const login = parseRecord<KnownAccount>(text ?? '')
  const isWhole = hasValues(login, 'username') && (login.type === 'phone' || login.type === 'mail')
  return isWhole ? login : undefined
}
