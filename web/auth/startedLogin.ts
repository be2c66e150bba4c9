import { codeSentBefore } from '@common/backend/account'
import { type Envelope, succeeded } from '@common/backend/endpoint'
import { type StartedLogin, viewStorage } from '@common/runtime/viewStorage'
import { hasValues } from '@common/records/json'
import { exchangeNow } from '@common/time/exchangeTime'
import type { Account } from '../fields/account/useAccount'
import { type CodeRequest, flows, openCodePage } from '../verification/codePage'
import { resumePasswordStep } from './passwordStep'

type Flow = StartedLogin['flow']
type AccountInput = Pick<Account, 'kind' | 'name' | 'country'> & Pick<StartedLogin, 'linked'>

const codeLifetimeMs = 10 * 60_000

/** A flow started a few minutes ago, also before the app was closed. */
export function findStartedLogin(flow: Flow): StartedLogin | undefined {
  const started = viewStorage.startedLogin.get()
  return hasValues(started, 'name', 'sentAt') &&
    started.flow === flow &&
    exchangeNow() - started.sentAt < codeLifetimeMs
    ? started
    : undefined
}

export function fillAccount(account: Account, { kind, name, country }: StartedLogin): void {
  if (kind === 'mail') return void (account.mail = name)
  if (country) account.country = country
  account.tel = name
}

/**
 * Sends a code and opens the page for it. The name is stored first, so that it survives a reload before the response.
 * Returns the refusal if no code was sent.
 */
export async function startLogin(
  flow: Flow,
  { kind, name, country, linked }: AccountInput,
  request: CodeRequest,
  send: () => Promise<Envelope>,
  options?: { needNativeHeader: 1 },
): Promise<Envelope | undefined> {
  const save = (extra: Pick<StartedLogin, 'isUnsent'>) => {
    const sentAt = exchangeNow()
    viewStorage.startedLogin.set({
      flow,
      kind,
      name,
      country,
      linked,
      invitation: request.code,
      sentAt,
      ...extra,
    })
    return sentAt
  }
  save({ isUnsent: true })
  const response = await send()
  if (!succeeded(response) && response.code !== codeSentBefore) return response
  openCodePage(flow, kind, { ...request, sentAt: save({}) }, options)
  return undefined
}

/** Continues a flow started for the same account, without another code. Returns false if there is none. */
export function resumeLogin(
  flow: Flow,
  input: AccountInput,
  request: CodeRequest,
  options?: { needNativeHeader: 1 },
): boolean {
  const { kind, name, country } = input
  const started = findStartedLogin(flow)
  if (started?.kind !== kind || started.name !== name || started.isUnsent) return false
  if (kind === 'phone' && started.country?.name !== country.name) return false
  if (started.isUsed)
    return (
      flow !== flows.login && resumePasswordStep(flow === flows.registration ? 'register' : 'reset', request)
    )
  openCodePage(flow, kind, { ...request, sentAt: started.sentAt }, options)
  return true
}

/** Call it when the code was accepted, or another one was sent. */
export function updateStartedLogin(
  flow: number,
  change: { isUsed: true } | { isUsed: false; sentAt: number },
): void {
  const started = viewStorage.startedLogin.get()
  if (started?.flow === flow) viewStorage.startedLogin.set({ ...started, ...change })
}
