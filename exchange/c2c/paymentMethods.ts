/*
 * Keeps the accounts on which members and bots get paid, and answers the members' calls to list,
 * add, edit and remove them. One in-memory book holds them all, and a member's call reaches only
 * the caller's own entries. Adding and editing share two steps: the fields are turned into a
 * complete method or a refusal, then a code is checked, and the book changes only after both. The
 * functions returned at the end work on the same book directly, without these checks.
 */
import { paymentMethods } from '@common/backend/c2c'
import type { PaymentMethod, PayType } from '@common/records/c2c/paymentMethods'
import type { Call, ExchangeContext, Member, MemberCall, Refusal } from '../core/context'
import { isOwnUpload } from '../core/ownUpload'
import { normalizeText } from '../core/plainText'
import { inLanguage } from '../core/wording'
import { noiseAt } from '../markets/noise'
import type { AccountCodes } from '../members/accountCodes'
import { payTypeIcon, paymentCodePicture, absoluteUrl } from './pictures'
import type { Trader } from './traders'
import { errors, payTypeNames } from './words'

export interface SavedPaymentMethod {
  readonly id: number
  readonly owner: number
  readonly payType: PayType
  readonly currency: string
  readonly holder: string
  readonly number?: string
  readonly bank?: string
  readonly branch?: string
  /** A payment code to scan. */
  readonly picture?: string
}

/**
 * Groups are listed in this order. Type 1 is identified by a number and a bank, the other two by a
 * picture.
 */
const payTypes = [1, 2, 3] as const satisfies PayType[]
const purpose = 'RECEIVE_ACCOUNT'
export const currency = 'CNY'
const banks = ['Harbour Bank', 'River Bank', 'Northern Trust & Savings', 'Bank of the Lakes']

/** Rejects what is too long: a shortened number could be another account. */
const isNumber = (text: string) => /^\S{1,40}$/.test(text)
const isName = (text: string) => text !== '' && text.length <= 60

export type PaymentMethods = ReturnType<typeof servePaymentMethods>

interface Dependencies {
  codes: AccountCodes
  /** Used by an ad that is online. */
  isInUse: (method: SavedPaymentMethod) => boolean
}

export function servePaymentMethods(context: ExchangeContext, { codes, isInUse }: Dependencies) {
  /** The newest last. An edited one keeps its place. */
  const book = new Map<number, SavedPaymentMethod>()
  let count = 0
  // Gives a new array in the book's order, so callers may filter it or remove methods while going
  // through it.
  const of = (owner: number) => [...book.values()].filter((method) => method.owner === owner)
  const add = (method: Omit<SavedPaymentMethod, 'id'>): SavedPaymentMethod => {
    // The count never goes down, so a removed method's id isn't given out again: the first is 11,
    // the next 12, even if 11 is gone by then.
    const added = { ...method, id: 11 + count++ }
    book.set(added.id, added)
    return added
  }

  const record = (method: SavedPaymentMethod, language: string, objectStore: string): PaymentMethod => ({
    receiveId: method.id,
    payType: method.payType,
    payTypeName: inLanguage(payTypeNames[method.payType], language),
    payLogo: payTypeIcon(method.payType, objectStore),
    realName: method.holder,
    payAccountNo: method.number ?? '',
    payBankName: method.bank ?? '',
    payBankBranchName: method.branch ?? '',
    qrCodeUrl: absoluteUrl(method.picture, objectStore),
    frenchCurrency: method.currency,
  })
  // Lists each pay type, even one without accounts. Such a group has no receiveInfos at all,
  // because spreading a length of 0 adds nothing.
  const groups = (owned: readonly SavedPaymentMethod[], language: string, objectStore: string) =>
    payTypes.map((payType) => {
      const own = owned.filter((method) => method.payType === payType)
      return {
        payType,
        payTypeName: inLanguage(payTypeNames[payType], language),
        payLogo: payTypeIcon(payType, objectStore),
        ...(own.length && { receiveInfos: own.map((method) => record(method, language, objectStore)) }),
      }
    })

  context.answerMember(paymentMethods.own, ({ member, language, objectStore }) =>
    of(member.user.id).map((method) => record(method, language, objectStore)),
  )
  context.answerMember(paymentMethods.groups, ({ member, language, objectStore }) =>
    groups(of(member.user.id), language, objectStore),
  )
  // Searches the member's own methods only, so another member's id is as unknown as one that
  // doesn't exist.
  const find = (member: Member, id?: string) => of(member.user.id).find((method) => String(method.id) === id)
  context.answerMember(paymentMethods.account, ({ fields, member, language, objectStore }) => {
    const method = find(member, fields.receiveId)
    return method ? record(method, language, objectStore) : errors.unknownAccount
  })

  context.answerMember(paymentMethods.sendCode, ({ fields, member }) =>
    codes.send(purpose, member, fields.sendType === '2' ? 'phone' : 'mail'),
  )
  type Given = Call<{
    [
      Name in
        | 'payType'
        | 'payAccountNo'
        | 'payBankName'
        | 'payBankBranchName'
        | 'qrCodeUrl'
        | 'realName'
        | 'phoneCode'
        | 'emailCode'
        | 'googleCode'
    ]: string
  }>['fields']

  /** One correct code is enough. */
  function checkCode(member: Member, { phoneCode, emailCode, googleCode }: Given): Refusal | undefined {
    // A wrong authenticator code doesn't end the check. Its refusal is kept and shown only if the
    // mail code isn't correct and no phone code was given.
    const wrongShown = googleCode ? codes.checkAuthenticator(member, googleCode) : codes.wrong
    if (!wrongShown) return undefined
    // Asks first whether the mail code is correct, because returning the refusal of a wrong one
    // here would keep the phone code from being tried.
    if (emailCode && codes.isCorrect(purpose, member, 'mail', emailCode))
      return codes.check(purpose, member, 'mail', emailCode)
    return phoneCode ? codes.check(purpose, member, 'phone', phoneCode) : wrongShown
  }

  type Wanted = MemberCall<object> & { readonly fields: Given }

  // Builds the method to store, or returns the first refusal. It leaves the book alone; the caller
  // adds the id and stores the result. An edit passes the old method, which keeps its currency and
  // doesn't count as its own duplicate.
  function read(call: Wanted, old?: SavedPaymentMethod): Omit<SavedPaymentMethod, 'id'> | Refusal {
    const { fields, member, objectStore } = call
    const payType = payTypes.find((candidate) => String(candidate) === fields.payType)
    // Spaces go before the comparison with saved numbers, so "6222 0001" is the same account as
    // "62220001".
    const [number, bank] = [
      normalizeText(fields.payAccountNo).replaceAll(' ', ''),
      normalizeText(fields.payBankName),
    ]
    const { qrCodeUrl: picture = '' } = fields
    // An edit form sends back the absolute address it was given. A stored relative picture such as
    // pay/scan/3-7.svg comes back with the object store in front and is no upload of the member,
    // so it has to be recognized here. An empty field must not count as old, since a missing
    // picture also gives an empty address.
    const isOld = picture !== '' && picture === absoluteUrl(old?.picture, objectStore)
    if (
      !payType ||
      (payType === 1 ? !isNumber(number) || !isName(bank) : !isOld && !isOwnUpload(picture, call))
    )
      return errors.incomplete
    // A member may have several accounts of type 1 with different numbers, but just one of each
    // other type. The old method is excluded by identity, which works because find returns the
    // very object in the book.
    const isSame = (method: SavedPaymentMethod) =>
      method !== old && method.payType === payType && (payType !== 1 || method.number === number)
    if (of(member.user.id).some(isSame)) return errors.accountExists
    // Only a certified business may choose the holder's name. For others the name they send is
    // ignored in favour of their real name.
    const { realName, certifiedBusinessStatus } = member.security
    const [named, branch] = [normalizeText(fields.realName), normalizeText(fields.payBankBranchName)]
    // Both texts are optional: empty ones pass, and those above 60 characters are refused.
    if ([named, branch].some((text) => text && !isName(text))) return errors.incomplete
    return {
      owner: member.user.id,
      payType,
      currency: old?.currency ?? currency,
      holder: (certifiedBusinessStatus && named) || realName,
      ...(payType === 1 ? { number, bank, branch } : { picture: isOld ? old?.picture : picture }),
    }
  }

  context.answerMember(paymentMethods.add, (call) => {
    const { fields, member } = call
    const wanted = read(call)
    if (!('owner' in wanted)) return wanted
    // Comes after the form has passed, so a mistake in the form is reported without checking a
    // code.
    const refusal = checkCode(member, fields)
    if (!refusal) add(wanted)
    return refusal
  })
  context.answerMember(paymentMethods.edit, (call) => {
    const { fields, member } = call
    const old = find(member, fields.receiveId)
    if (!old) return errors.unknownAccount
    const wanted = read(call, old)
    if (!('owner' in wanted)) return wanted
    const refusal = checkCode(member, fields)
    // Stores a new object under the old id. Whoever still holds the old object keeps seeing the
    // old details.
    if (!refusal) book.set(old.id, { ...wanted, id: old.id })
    return refusal
  })
  // Finds the account by type and number instead of id. That is enough because read refuses a
  // second account with the same type and, for type 1, the same number.
  context.answerMember(paymentMethods.remove, ({ fields, member }) => {
    const method = of(member.user.id).find(
      ({ payType, number = '' }) =>
        String(payType) === fields.payType && (payType !== 1 || number === fields.payAccountNo),
    )
    if (!method) return errors.unknownAccount
    if (isInUse(method)) return errors.accountInUse
    book.delete(method.id)
    return undefined
  })

  return {
    of,
    byId: (id: number) => book.get(id),
    add,
    record,
    groups,
    // Gives a bot one account for each of its pay types, and none to a trader without a bot. The
    // bank follows from the owner's id: with four banks, owner 10 gets index 2, the third.
    addForBot({ id: owner, realName: holder, bot }: Trader): SavedPaymentMethod[] {
      return (bot?.payTypes ?? []).map((payType) =>
        add({
          owner,
          payType,
          currency,
          holder,
          ...(payType === 1
            ? { number: cardNumber(owner), bank: banks[owner % banks.length] }
            : { picture: paymentCodePicture(`${payType}-${owner}`) }),
        }),
      )
    },
  }
}

/**
 * Needs noise from 0 to below 1, so that each place gives one digit: 0.37 becomes 3. With the
 * prefix that makes 19 characters.
 */
const cardNumber = (owner: number) =>
  `62${Array.from({ length: 17 }, (_, place) => Math.floor(noiseAt(owner, place) * 10)).join('')}`
