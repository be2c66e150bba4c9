import { deviceStorage } from '@common/runtime/deviceStorage'
import { parseRecord } from '@common/records/json'
import { viewStore } from '@kit/page'
import type { AccountKind } from '../fields/account/account'
import { post } from '../page/bridge'

/** What the code is for: 1 registration, 2 forgotten password, 3 log-in, 4 a changed and 5 a first binding. */
export type Flow = 1 | 2 | 3 | 4 | 5

/** Passed from the screen that sent the code to the one where it is typed. */
export interface CodeRequest {
  tel?: string
  mail?: string
  country?: string
  /** The invite code of a registration. */
  code?: string
  /** The change that a first binding continues with. */
  change?: string
  /** If the code wasn't sent just now. */
  sentAt?: number
}

const { key } = deviceStorage.proofRequest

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

/** Returns the passed request, from the app's store (`response`) or from this view's, where it is deleted. */
export function takeCodeRequest(given?: string): CodeRequest | undefined {
  const text = given || viewStore.getItem(key)
  viewStore.removeItem(key)
  return parseRecord(text ?? '')
}
