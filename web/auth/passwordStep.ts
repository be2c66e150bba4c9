import { parseRecord } from '@common/records/json'
import { viewStore } from '@kit/page'
import { post } from '../page/bridge'
import type { CodeRequest } from '../verification/codePage'

/** A checked account that still lacks its new password. */
interface PasswordRequest {
  /** 1 phone, 0 mail. */
  type: 0 | 1
  /** The ticket that the code has brought. */
  registCode: string
  country?: string
  mobile: string
  email: string
  referralCode?: string
}

const keys = { register: 'REGISTER_CACHE_DATA', reset: 'RESET_CACHE_DATA' }
export type PasswordFlow = keyof typeof keys

export function toPasswordPage(flow: PasswordFlow, request: PasswordRequest): void {
  viewStore.setItem(keys[flow], JSON.stringify(request))
  post({
    action: 'replace',
    fromType: flow === 'register' ? 1 : 2,
    page: 'password',
    needNativeHeader: 1,
  })
}

/** What was handed over. Without it the exchange refuses what follows, and says why. */
export const readPasswordRequest = (flow: PasswordFlow): PasswordRequest => ({
  type: 0,
  registCode: '',
  mobile: '',
  email: '',
  ...parseRecord<PasswordRequest>(viewStore.getItem(keys[flow]) ?? ''),
})

/** The ticket is used up, or isn't taken any more. */
export const forgetPasswordRequest = (): void => Object.values(keys).forEach(viewStore.removeItem)

/** Back to the password for a guest who has already shown the code that was sent to this name. */
export function goOnToPassword(flow: PasswordFlow, { tel = '', mail = '', code }: CodeRequest): boolean {
  const known = readPasswordRequest(flow)
  if (!known.registCode || known.mobile !== tel || known.email !== mail) return false
  toPasswordPage(flow, { ...known, referralCode: code })
  return true
}
