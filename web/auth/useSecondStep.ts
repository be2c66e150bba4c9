import { auth, type SecondStepRequired } from '@common/backend/account'
import type { Envelope } from '@common/backend/endpoint'
import { showError } from '@common/async/outcome'
import { call } from '@common/runtime/runtime'
import { type Channel, type Codes, onlyCode } from '@common/verification/channels'
import type { Session } from '@common/records/member'
import { shallowRef } from 'vue'
import { readLoginAnswer } from './loginAnswer'

const ways: Record<Channel, string> = { google: 'google', phone: 'phone2', mail: 'mail2' }

/** Handles the response to a log-in: passes the session on, or asks for one more code. */
export function useSecondStep(come: (session: Session) => Promise<void>) {
  /** Set while a code is needed. */
  const twoStep = shallowRef<SecondStepRequired>()

  async function follow(answer: Envelope<Session | SecondStepRequired>) {
    const step = readLoginAnswer(answer)
    if (step.next === 'secondStep') twoStep.value = step.twoStep
    if (step.next === 'enter') {
      twoStep.value = undefined
      await come(step.session)
    }
    return step.next
  }

  async function confirm(codes: Codes) {
    const { channel, code } = onlyCode(codes)
    const proof = { way: ways[channel], reference: twoStep.value?.code ?? '', code }
    const answer = await call(auth.loginByCode, proof)
    if ((await follow(answer)) !== 'enter') showError(answer)
  }

  return { twoStep, follow, confirm }
}
