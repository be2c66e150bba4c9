/*
 * Carries the ticket for an accepted code over to the password page through viewStore, with one
 * key for registration and one for reset. The request has to be stored before the app is told to
 * open the page, which reads it back from there.
 */
import { parseRecord } from '@common/records/json'
import { viewStore } from '@kit/page'
import { post } from '../page/bridge'
import type { CodeRequest } from '../verification/codePage'

interface PasswordRequest {
  /** 1 phone, 0 mail. */
  type: 0 | 1
  /** The ticket received for the code. */
  registCode: string
  country?: string
  mobile: string
  email: string
  referralCode?: string
}

const keys = { register: 'REGISTER_CACHE_DATA', reset: 'RESET_CACHE_DATA' }
export type PasswordFlow = keyof typeof keys

export function openPasswordPage(flow: PasswordFlow, request: PasswordRequest): void {
  viewStore.setItem(keys[flow], JSON.stringify(request))
  post({
    action: 'replace',
    fromType: flow === 'register' ? 1 : 2,
    page: 'password',
    needNativeHeader: 1,
  })
}

/** Without a stored request the exchange refuses the password, with a reason. */
export const readPasswordRequest = (flow: PasswordFlow): PasswordRequest => ({
  type: 0,
  registCode: '',
  mobile: '',
  email: '',
  ...parseRecord<PasswordRequest>(viewStore.getItem(keys[flow]) ?? ''),
})

export const forgetPasswordRequest = (): void => Object.values(keys).forEach(viewStore.removeItem)

/**
 * Reopens the password page if a ticket is stored for the same account. Phone and mail must both
 * match, and a missing one counts as '', just as it is stored. The referral code is taken from the
 * new request.
 */
export function resumePasswordStep(flow: PasswordFlow, { tel = '', mail = '', code }: CodeRequest): boolean {
  const stored = readPasswordRequest(flow)
  if (!stored.registCode || stored.mobile !== tel || stored.email !== mail) return false
  openPasswordPage(flow, { ...stored, referralCode: code })
  return true
}
