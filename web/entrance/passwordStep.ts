import { parseRecord } from '@common/records/json'
import { ways } from '@common/ways'
import { session } from '@kit/page'
import { post } from '../page/bridge'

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
  session.setItem(keys[flow], JSON.stringify(request))
  post({
    action: 'replace',
    fromType: flow === 'register' ? 1 : 2,
    page: ways.entrance.password.path,
    needNativeHeader: 1,
  })
}

/** Takes the hand-over, once. Without one the exchange refuses what follows, and says why. */
export function takePasswordRequest(flow: PasswordFlow): PasswordRequest {
  const text = session.getItem(keys[flow])
  for (const key of Object.values(keys)) session.removeItem(key)
  return { type: 0, registCode: '', mobile: '', email: '', ...parseRecord<PasswordRequest>(text ?? '') }
}
