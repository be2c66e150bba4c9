import type { Envelope } from '@common/backend/endpoint'
import { verificationRequiredCode } from '@common/backend/security'
import { h, shallowRef } from 'vue'
import { createOverlay } from '../page/overlay'
import { useUserStore } from '../session/userStore'
import VerifyFirst from './VerifyFirst.vue'

/** What waits for the proof, and the caller that waits for its answer. */
const waiting = shallowRef<{ change: () => Promise<Envelope>; answer: (given?: Envelope) => void }>()
const openSheet = createOverlay(
  () =>
    h(VerifyFirst, {
      change: waiting.value?.change,
      onDone: (given: Envelope) => waiting.value?.answer(given),
      onClose: () => waiting.value?.answer(),
    }),
  () => (waiting.value = undefined),
)

/**
 * Changes what secures the account. Where the exchange first wants to know that its owner asks for it, he gets a code at
 * what he has bound already, and the change goes on by itself. If he closes that sheet, the caller gets the refusal.
 *
 *     const answer = await proven(() => call(security.bindPhone, { … }))
 */
export async function withVerification<Data>(change: () => Promise<Envelope<Data>>): Promise<Envelope<Data>> {
  const refusal = await change()
  if (refusal.code !== verificationRequiredCode) return refusal
  const user = useUserStore()
  if (user.setting.id === undefined) await user.getSetting()
  openSheet()
  const given = await new Promise<Envelope | undefined>((answer) => (waiting.value = { change, answer }))
  waiting.value = undefined
  return (given as Envelope<Data> | undefined) ?? refusal
}
