import { deviceStorage } from '@common/runtime/deviceStorage'
import { parseRecord } from '@common/records/json'
import { viewStore } from '@kit/page'
import type { AccountKind } from '../fields/account/account'
import { post } from '../page/bridge'

/** Why somebody types a code: 1 registration, 2 forgotten password, 3 log-in, 4 a changed and 5 a first binding. */
export type Flow = 1 | 2 | 3 | 4 | 5

/** What the screen that had a code sent hands over to the one on which it is typed. */
export interface CodeRequest {
  tel?: string
  mail?: string
  country?: string
  /** The invite code of a registration. */
  code?: string
  /** What a first binding goes on with. */
  change?: string
  /** When the code was sent, where that wasn't just now. */
  sentAt?: number
}

const { key } = deviceStorage.proofRequest

/** The code is on its way: the app shows the screen for it in place of this one. */
export function toCodePage(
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

/** Takes the hand-over: `preview` from the app's own store, else from this view's, where it is read once. */
export function takeCodeRequest(given?: string): CodeRequest | undefined {
  const text = given || viewStore.getItem(key)
  viewStore.removeItem(key)
  return parseRecord(text ?? '')
}
