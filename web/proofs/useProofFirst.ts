import { type Envelope, succeeded } from '@common/backend/endpoint'
import { security, wantsProof } from '@common/backend/security'
import { useBusy } from '@common/busy'
import { tellRefusal } from '@common/outcome'
import type { Codes, SentChannel } from '@common/proofs/channels'
import { boundChannels } from '@common/proofs/wanted'
import { computed, watch } from 'vue'
import { call } from '../requests/exchange'
import { useUserStore } from '../session/userStore'
import type { Solve } from './captcha/proof'
import { sendCode } from './sendCode'

/** A code shows that the account is the member's, and `change`, which has waited for that, is carried out at once. */
export function useProofFirst(
  change: () => (() => Promise<Envelope>) | undefined,
  solve: Solve,
  done: (answer: Envelope) => void,
) {
  const user = useUserStore()
  const { busy, run } = useBusy()

  /** Whoever holds the phone reads its messages as well, so the address comes first. */
  const wanted = computed(() => {
    const bound = boundChannels(user.setting)
    const channels = (['mail', 'phone'] as const).filter((channel) => bound.includes(channel))
    return channels.length ? [channels] : []
  })

  async function send(kind: SentChannel): Promise<Envelope | undefined> {
    const proof = await solve('CHANGE', '')
    return proof && sendCode('CHANGE', { kind, name: '' }, proof)
  }

  /** A code whose answer got lost is used up, and its proof holds all the same. */
  let mayBeProven = false
  watch(change, () => (mayBeProven = false))

  const confirm = ({ phone, mail = '' }: Codes) =>
    run(async () => {
      const proof = phone
        ? ({ type: 'CHANGE_PHONE', code: phone } as const)
        : ({ type: 'CHANGE_MAIL', code: mail } as const)
      const checked = await call(security.checkCode, proof)
      mayBeProven ||= succeeded(checked) || checked.isLost === true
      const answer = mayBeProven ? await change()?.() : undefined
      if (answer && answer.code !== wantsProof) done(answer)
      else tellRefusal(checked)
    })

  return { wanted, busy, send, confirm }
}
