/*
 * Takes a login through an optional second step. `handleResponse` either keeps the step that is
 * asked for or hands the session to `onSession`. `confirm` answers the kept step with a code and
 * sends the new response through `handleResponse` again, so both responses take the same path.
 */
import { auth, type SecondStepRequired } from '@common/backend/account'
import type { Envelope } from '@common/backend/endpoint'
import { showError } from '@common/async/outcome'
import { call } from '@common/runtime/runtime'
import { type Channel, type Codes, onlyCode } from '@common/verification/channels'
import type { Session } from '@common/records/member'
import { shallowRef } from 'vue'
import { parseLoginResponse } from './loginResponse'

const requestTypes: Record<Channel, string> = { google: 'google', phone: 'phone2', mail: 'mail2' }

export function useSecondStep(onSession: (session: Session) => Promise<void>) {
  const secondStep = shallowRef<SecondStepRequired>()

  async function handleResponse(response: Envelope<Session | SecondStepRequired>) {
    const step = parseLoginResponse(response)
    if (step.next === 'secondStep') secondStep.value = step.secondStep
    if (step.next === 'finish') {
      // Cleared before the wait, so the second step is no longer pending while `onSession` works.
      secondStep.value = undefined
      await onSession(step.session)
    }
    return step.next
  }

  async function confirm(codes: Codes) {
    const { channel, code } = onlyCode(codes)
    const credentials = { way: requestTypes[channel], reference: secondStep.value?.code ?? '', code }
    const response = await call(auth.loginByCode, credentials)
    // Being asked for a second step again isn't a finished login either, so that response is shown
    // as an error too.
    if ((await handleResponse(response)) !== 'finish') showError(response)
  }

  return { secondStep, handleResponse, confirm }
}
