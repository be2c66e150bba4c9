import type { Envelope } from '@common/backend/endpoint'
import { verificationRequiredCode } from '@common/backend/security'
import { h, shallowRef } from 'vue'
import { createOverlay } from '../page/overlay'
import { useUserStore } from '../session/userStore'
import VerifyFirst from './VerifyFirst.vue'

const pending = shallowRef<{ change: () => Promise<Envelope>; resolve: (response?: Envelope) => void }>()
const openSheet = createOverlay(
  () =>
    h(VerifyFirst, {
      change: pending.value?.change,
      onDone: (response: Envelope) => pending.value?.resolve(response),
      onClose: () => pending.value?.resolve(),
    }),
  () => (pending.value = undefined),
)

/**
 * Sends a change of security settings. If the exchange requires it, the member confirms with a code first and the
 * change is repeated. Resolves with the refusal if they cancel.
 *
 *     const response = await withVerification(() => call(security.bindPhone, { … }))
 */
export async function withVerification<Data>(change: () => Promise<Envelope<Data>>): Promise<Envelope<Data>> {
  const refusal = await change()
  if (refusal.code !== verificationRequiredCode) return refusal
  const user = useUserStore()
  if (user.setting.id === undefined) await user.getSetting()
  openSheet()
  const response = await new Promise<Envelope | undefined>((resolve) => (pending.value = { change, resolve }))
  pending.value = undefined
  return (response as Envelope<Data> | undefined) ?? refusal
}
