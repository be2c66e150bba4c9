import { entrance } from '@common/backend/account'
import { succeeded } from '@common/backend/endpoint'
import { useBusy } from '@common/asking/busy'
import { call } from '@common/halves/half'
import { ref } from 'vue'
import { handOverName } from '../fields/account/existingAccount'
import type { Account } from '../fields/account/useAccount'
import { tellRefusal } from '@common/asking/outcome'
import type { Solve } from '../proofs/captcha/proof'
import { toCodePage } from '../proofs/codePage'
import { sendCode } from '../proofs/sendCode'

const accountExists = 5001

/** The first step of a registration: a code is sent, and the next page takes it. */
export function useRegistration(account: Account, solve: Solve, invitation: string) {
  const { busy, run } = useBusy()
  const inviteCode = ref(invitation)
  /** Somebody has an account with this name already, most likely the one who types it. */
  const exists = ref(false)

  async function isInvited(): Promise<boolean> {
    const answer = await call(entrance.checkInvite, { code: inviteCode.value })
    if (!succeeded(answer)) tellRefusal(answer)
    return succeeded(answer)
  }

  async function submit() {
    if (inviteCode.value && !(await run(isInvited))) return
    const { kind, name, country } = account
    const proof = await solve('REGISTER', name)
    if (!proof) return
    const answer = await run(() => sendCode('REGISTER', { kind, name, country: country.name }, proof))
    if (!answer) return
    if (answer.code === accountExists) {
      handOverName(account)
      exists.value = true
    } else if (!succeeded(answer)) tellRefusal(answer, 'sendFail')
    else if (kind === 'phone')
      toCodePage(1, kind, { tel: name, country: country.name, code: inviteCode.value })
    else {
      // Nobody has been asked for a country here, so the place where he is counts.
      const home = account.localCountry() ?? country
      toCodePage(1, kind, { mail: name, country: home.name, code: inviteCode.value })
    }
  }

  return { busy, inviteCode, exists, submit }
}
