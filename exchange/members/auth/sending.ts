import { account } from '@common/backend/account'
import { refuse } from '../../core/frame'
import type { Call, ExchangeContext, Refusal } from '../../core/frame'
import { accountCodes } from '../accountCodes'
import type { Channel } from '../accountCodes'
import type { Members, Name } from '../register'
import type { Proofs } from '../proofs'
import { sessionEnded } from '../../core/sessions'
import type { Sessions } from '../../core/sessions'
import { isMail, phoneNamed, written } from './names'
import { secondSteps } from './secondStep'
import { no } from './words'

type SendCode = Call<{ type: string; value: string; check?: string; validatetype: string }>

/** Codes to a phone or an address, each purpose behind the proof that it asks for. */
export function sendingArea(frame: ExchangeContext, members: Members, sessions: Sessions, proofs: Proofs) {
  const { codes, puzzles, captchas } = proofs
  const own = accountCodes(frame, members, proofs)
  const steps = secondSteps(members, proofs)
  const bad = (channel: Channel) => (channel === 'phone' ? no.badPhone : no.badMail)

  const send = (channel: Channel, { fields, member, token }: SendCode): Refusal | undefined => {
    const { type = '', value = '', check, validatetype } = fields
    const name: Name =
      channel === 'phone' ? { phone: phoneNamed(value) } : { mail: isMail(value) ? value : undefined }
    switch (type) {
      case 'LOGIN1': {
        const isPerson =
          validatetype === 'local' ? puzzles.solved('LOGIN1', value, check) : captchas.solved(check)
        if (!isPerson) return no.captchaFailed
        return members.called(name) ? codes.send(type, written(name)) : no.unknownAccount
      }
      case 'LOGIN2': {
        const step = steps.of(value)
        if (!step) return no.secondStepOver
        // One code at a time for each member, however often somebody who knows the password begins anew.
        return step.takes(channel) ? own.send(type, step.account, channel) : bad(channel)
      }
      case 'CHANGE':
      case 'CLOSURE': {
        if (!member) return sessionEnded
        if (!puzzles.solved(type, undefined, check, member)) return no.captchaFailed
        return own.send(type, member, channel)
      }
      case 'BIND': {
        if (!member) return sessionEnded
        if (!sessions.isVerified(token, 'CHANGE')) return no.notProven
        if (!written(name)) return bad(channel)
        return members.called(name) ? no.taken : codes.send(type, written(name))
      }
      default:
        return refuse(`unknown purpose "${type}"`)
    }
  }

  frame.answer(account.sendSMS, (call) => send('phone', call))
  frame.answer(account.sendMail, (call) => send('mail', call))
}
