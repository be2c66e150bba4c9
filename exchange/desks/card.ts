/*
 * Lets members see and replace the bank card that receives their payments. Saved cards are held in
 * a map by user id, which the request handlers share with the returned lookup, so a new card takes
 * effect at once. Saving needs a code, either from an authenticator or one sent earlier for the
 * same purpose.
 */
import { deskCard } from '@common/backend/desks'
import type { ExchangeContext, Member } from '../core/context'
import { normalizeText } from '../core/plainText'
import type { AccountCodes } from '../members/accountCodes'
import type { Card, MembersMarket } from './membersMarket'
import { errors } from './words'

const purpose = 'BANK_CARD'

interface Dependencies {
  codes: AccountCodes
  market: Pick<MembersMarket, 'cardOf'>
}

/** The card that partners pay to: the one saved for it, else the member's oldest C2C bank card. */
export function serveCard(context: ExchangeContext, { codes, market }: Dependencies) {
  const savedCards = new Map<number, Card>()
  const cardOf = (member: Member): Card | undefined => savedCards.get(member.user.id) ?? market.cardOf(member)

  context.answerMember(deskCard.card, ({ member }) => {
    const card = cardOf(member)
    return { bankCardNo: card?.number, bankName: card?.bank }
  })
  // Only type "2" sends the code to the phone; anything else, even a missing type, means mail.
  context.answerMember(deskCard.sendCode, ({ fields, member }) =>
    codes.send(purpose, member, fields.type === '2' ? 'phone' : 'mail'),
  )
  context.answerMember(deskCard.save, ({ fields, member }) => {
    const { emailCode, googleCode, mobileCode } = fields
    const [number, bank] = [normalizeText(fields.bankCardNo), normalizeText(fields.bankName)]
    // Checked after normalizing, so full-width digits are accepted. A mistyped card is refused
    // before any code is checked.
    if (!/^\d{8,30}$/.test(number) || !bank || bank.length > 60) return errors.badCard
    // An authenticator code takes precedence over a mail code, and that over a phone code.
    const refusal = googleCode
      ? codes.checkAuthenticator(member, googleCode)
      : codes.check(purpose, member, emailCode ? 'mail' : 'phone', emailCode ?? mobileCode)
    // The holder comes from the member's own data, not from the request.
    if (!refusal) savedCards.set(member.user.id, { number, bank, holder: member.security.realName })
    return refusal
  })
  return cardOf
}
