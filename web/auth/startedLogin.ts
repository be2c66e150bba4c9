import { codeSentBefore } from '@common/backend/account'
import { type Envelope, succeeded } from '@common/backend/endpoint'
import { type Begun, viewStorage } from '@common/runtime/viewStorage'
import { hasValues } from '@common/records/json'
import { exchangeNow } from '@common/time/exchangeTime'
import type { Account } from '../fields/account/useAccount'
import { type CodeRequest, openCodePage } from '../verification/codePage'
import { goOnToPassword } from './passwordStep'

type Flow = Begun['flow']
type Typed = Pick<Account, 'kind' | 'name' | 'country'> & Pick<Begun, 'linked'>

const life = 10 * 60_000

/** A flow started a few minutes ago, also before the app was closed. */
export function findStartedLogin(flow: Flow): Begun | undefined {
  const begun = viewStorage.begun.get()
  return hasValues(begun, 'name', 'sentAt') && begun.flow === flow && exchangeNow() - begun.sentAt < life
    ? begun
    : undefined
}

export function fillIn(account: Account, { kind, name, country }: Begun): void {
  if (kind === 'mail') return void (account.mail = name)
  if (country) account.country = country
  account.tel = name
}

/**
 * Sends a code and opens the page for it. The name is stored first, so that it survives a reload before the response.
 * Returns the refusal if no code was sent.
 */
export async function saveStartedLogin(
  flow: Flow,
  { kind, name, country, linked }: Typed,
  request: CodeRequest,
  send: () => Promise<Envelope>,
  options?: { needNativeHeader: 1 },
): Promise<Envelope | undefined> {
  const note = (more: Pick<Begun, 'isUnsent'>) => {
    const sentAt = exchangeNow()
    viewStorage.begun.set({ flow, kind, name, country, linked, invitation: request.code, sentAt, ...more })
    return sentAt
  }
  note({ isUnsent: true })
  const answer = await send()
  if (!succeeded(answer) && answer.code !== codeSentBefore) return answer
  openCodePage(flow, kind, { ...request, sentAt: note({}) }, options)
  return undefined
}

/** Continues a flow started for the same account, without another code. Returns false if there is none. */
export function resumeLogin(
  flow: Flow,
  typed: Typed,
  request: CodeRequest,
  options?: { needNativeHeader: 1 },
): boolean {
  const { kind, name, country } = typed
  const begun = findStartedLogin(flow)
  if (begun?.kind !== kind || begun.name !== name || begun.isUnsent) return false
  if (kind === 'phone' && begun.country?.name !== country.name) return false
  if (begun.isUsed) return flow !== 3 && goOnToPassword(flow === 1 ? 'register' : 'reset', request)
  openCodePage(flow, kind, { ...request, sentAt: begun.sentAt }, options)
  return true
}

/** After the code was accepted, or another one was sent. */
export function noteCode(flow: number, change: { isUsed: true } | { isUsed: false; sentAt: number }): void {
  const begun = viewStorage.begun.get()
  if (begun?.flow === flow) viewStorage.begun.set({ ...begun, ...change })
}
