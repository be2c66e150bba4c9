import { deviceStorage } from '@common/runtime/deviceStorage'
import { parseRecord } from '@common/records/json'
import { viewStore } from '@kit/page'
import type { AccountKind } from '../fields/account/account'
import { post } from '../page/bridge'

/** What the code is for, as numbered in the page's address. */
export const flows = {
  registration: 1,
  passwordReset: 2,
  login: 3,
  /** Replaces the phone number or mail address. */
  newBinding: 4,
  /** Continues with the `change` of the request. */
  otherChange: 5,
} as const
export type Flow = (typeof flows)[keyof typeof flows]

/** Passed from the screen that sent the code to the one where it is typed. */
export interface CodeRequest {
  tel?: string
  mail?: string
  country?: string
  /** The invite code of a registration. */
  code?: string
  change?: string
  /** If the code wasn't sent just now. */
  sentAt?: number
}

const { key } = deviceStorage.codeRequest

/** Has the app replace this screen with the one for the code. */
export function openCodePage(
  flow: Flow,
  kind: AccountKind,
  request: CodeRequest,
  options: { needNativeHeader?: 1 } = {},
): void {
  viewStore.setItem(key, JSON.stringify(request))
  post({
    action: 'replace',
    type: kind === 'phone' ? 'tel' : 'mail',
    page: 'regCode',
    fromType: flow,
    ...options,
  })
}

export function takeCodeRequest(passedRequest?: string): CodeRequest | undefined {
  const text = passedRequest || viewStore.getItem(key)
  viewStore.removeItem(key)
  return parseRecord(text ?? '')
}
