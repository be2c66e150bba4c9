import { isInApp } from '@kit/page'
import { expose, post } from '../lib/bridge'
import type { AccountKind } from './account'

/** Who has logged in here last, to spare him the typing. It never holds a password. */
export interface RememberedLogin {
  type: AccountKind
  /** A number without its dialling code, or an address. */
  username: string
  /** The country's name as the exchange calls it. */
  country?: string
}

const key = 'login_user_info'

export function rememberLogin({ type, username, country }: RememberedLogin): void {
  const content = JSON.stringify({ type, username, country })
  localStorage.setItem(key, content)
  post({ action: 'setStorage', key, content })
}

/** Asks the app for the last log-in. `take` gets nothing when there is none. The answer stops the listening. */
export function askForLogin(take: (login?: RememberedLogin) => void): () => void {
  const stop = expose('setLoginInfo', (text: string) => take(readLogin(text)))
  if (isInApp) post({ action: 'getStorage', key, methodName: 'setLoginInfo' })
  else take(readLogin(localStorage.getItem(key)))
  return stop
}

function readLogin(text: string | null): RememberedLogin | undefined {
  try {
    const login = JSON.parse(text || 'null') as Partial<RememberedLogin> | null
    const isWhole = typeof login?.username === 'string' && (login.type === 'phone' || login.type === 'mail')
    return isWhole ? (login as RememberedLogin) : undefined
  } catch {
    return undefined
  }
}
