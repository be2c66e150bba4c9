/*
 * Keeps the accounts that sellers are paid to and answers the member calls that list, add, edit
 * and remove them. All of them live in one book by id, and members reach only those they own.
 * Adding and editing take the same path: read checks the fields and builds the account, checkCode
 * asks for a confirmation code, and only then does the book change. Characters get their accounts
 * through open, without these checks.
 */
import { payees } from '@common/backend/c2c'
import type { PayeeAccount, PayType } from '@common/records/c2c/payees'
import type { Call, Frame, Member, MemberCall, Refusal } from '../frame/frame'
import { isOwnUpload } from '../frame/ownUpload'
import { plainText } from '../frame/plainText'
import { inLanguage } from '../frame/wording'
import { noiseAt } from '../markets/noise'
import type { OwnCodes } from '../members/ownCodes'
import { payPicture, scanPicture, wholeAddress } from './pictures'
import type { Trader } from './traders'
import { errors, payTypeNames } from './words'

/** An account that a seller is paid to. */
export interface Payee {
  /**
   * Starts at 11 and isn't given out again after a removal, because the counter only goes up.
   */
  readonly id: number
  readonly owner: number
  readonly payType: PayType
  readonly currency: string
  readonly holder: string
  /**
   * Number, bank and branch belong to pay type 1; the other types have a picture instead.
   */
  readonly number?: string
  readonly bank?: string
  readonly branch?: string
  /** To scan. */
  readonly picture?: string
}

/**
 * Also the order in which the groups are listed.
 */
const payTypes = [1, 2, 3] as const satisfies PayType[]
/**
 * Codes are sent and checked under the same purpose; if the two differed, no code that was sent
 * would fit.
 */
const purpose = 'RECEIVE_ACCOUNT'
/**
 * For new accounts. An edited one keeps the currency it had.
 */
export const currency = 'CNY'
const banks = ['Harbour Bank', 'River Bank', 'Northern Trust & Savings', 'Bank of the Lakes']

/** Nobody reads more, and nothing is cut: it would be somebody else's account. */
const isNumber = (text: string) => /^\S{1,40}$/.test(text)
const isName = (text: string) => text !== '' && text.length <= 60

export type Payees = ReturnType<typeof payeesArea>

interface Dependencies {
  codes: OwnCodes
  /** Does an ad on the market use it? */
  isInUse: (payee: Payee) => boolean
}

/** Accounts that members and characters are paid to. */
export function payeesArea(context: Frame, { codes, isInUse }: Dependencies) {
  /** The newest last. An edited account keeps its place. */
  const book = new Map<number, Payee>()
  let count = 0
  const of = (owner: number) => [...book.values()].filter((payee) => payee.owner === owner)
  const add = (payee: Omit<Payee, 'id'>): Payee => {
    const added = { ...payee, id: 11 + count++ }
    book.set(added.id, added)
    return added
  }

  const record = (payee: Payee, language: string, objectStore: string): PayeeAccount => ({
    receiveId: payee.id,
    payType: payee.payType,
    payTypeName: inLanguage(payTypeNames[payee.payType], language),
    payLogo: payPicture(payee.payType, objectStore),
    realName: payee.holder,
    payAccountNo: payee.number ?? '',
    payBankName: payee.bank ?? '',
    payBankBranchName: payee.branch ?? '',
    qrCodeUrl: wholeAddress(payee.picture, objectStore),
    frenchCurrency: payee.currency,
  })
  // Every pay type gets a group, even without accounts. receiveInfos is then left out rather than
  // empty, since spreading 0 adds nothing.
  const groups = (owned: readonly Payee[], language: string, objectStore: string) =>
    payTypes.map((payType) => {
      const its = owned.filter((payee) => payee.payType === payType)
      return {
        payType,
        payTypeName: inLanguage(payTypeNames[payType], language),
        payLogo: payPicture(payType, objectStore),
        ...(its.length && { receiveInfos: its.map((payee) => record(payee, language, objectStore)) }),
      }
    })

  context.answerMember(payees.own, ({ member, language, objectStore }) =>
    of(member.user.id).map((payee) => record(payee, language, objectStore)),
  )
  context.answerMember(payees.groups, ({ member, language, objectStore }) =>
    groups(of(member.user.id), language, objectStore),
  )
  // Looks only among the member's own accounts, so the id of somebody else's is answered like an
  // unknown one. A missing id matches nothing.
  const find = (member: Member, id?: string) => of(member.user.id).find((payee) => String(payee.id) === id)
  context.answerMember(payees.account, ({ fields, member, language, objectStore }) => {
    const payee = find(member, fields.receiveId)
    return payee ? record(payee, language, objectStore) : errors.unknownAccount
  })

  // Any sendType other than '2', or none, sends the code by mail.
  context.answerMember(payees.sendCode, ({ fields, member }) =>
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

  /** One right code is enough, whichever it is. */
  function checkCode(member: Member, { phoneCode, emailCode, googleCode }: Given): Refusal | undefined {
    // Without a googleCode this starts out as a refusal, which stands unless the mail or phone
    // code settles it.
    const wrongShown = googleCode ? codes.checkShown(member, googleCode) : codes.wrong
    if (!wrongShown) return undefined
    // A wrong mail code is passed over here instead of refused, so that a phone code still gets
    // its turn. Only the phone code, tried last, has its own refusal returned.
    if (emailCode && codes.isRight(purpose, member, 'mail', emailCode))
      return codes.check(purpose, member, 'mail', emailCode)
    return phoneCode ? codes.check(purpose, member, 'phone', phoneCode) : wrongShown
  }

  type Wanted = MemberCall<object> & { readonly fields: Given }

  // Changes nothing in the book. The callers tell an account from a refusal by its owner field, so
  // a refusal must never have one.
  function read(call: Wanted, old?: Payee): Omit<Payee, 'id'> | Refusal {
    const { fields, member, objectStore } = call
    const payType = payTypes.find((each) => String(each) === fields.payType)
    // Spaces are dropped before checking and comparing: '6222 0000 1' and '622200001' are the same
    // account.
    const [number, bank] = [plainText(fields.payAccountNo).replaceAll(' ', ''), plainText(fields.payBankName)]
    const { qrCodeUrl: picture = '' } = fields
    // The client sends back the whole address that record gave it. If that is unchanged, the
    // stored picture is kept as it was and needn't pass as a new upload. An empty address never
    // counts as the old one.
    const isOld = picture !== '' && picture === wholeAddress(old?.picture, objectStore)
    // Pay type 1 needs a number and a bank, the others a picture: the old one or the member's own
    // upload.
    if (
      !payType ||
      (payType === 1 ? !isNumber(number) || !isName(bank) : !isOld && !isOwnUpload(picture, call))
    )
      return errors.incomplete
    // A member may have several accounts of pay type 1 with different numbers, but just one of
    // each other type. The account being edited is recognised as the same object, so it doesn't
    // clash with itself.
    const isSame = (payee: Payee) =>
      payee !== old && payee.payType === payType && (payType !== 1 || payee.number === number)
    if (of(member.user.id).some(isSame)) return errors.accountExists
    const { realName, certifiedBusinessStatus } = member.security
    const [named, branch] = [plainText(fields.realName), plainText(fields.payBankBranchName)]
    // Both are optional, but must not be too long if given.
    if ([named, branch].some((text) => text && !isName(text))) return errors.incomplete
    // Only a member with certifiedBusinessStatus can name another holder; for others the given
    // name is ignored and the real name used.
    return {
      owner: member.user.id,
      payType,
      currency: old?.currency ?? currency,
      holder: (certifiedBusinessStatus && named) || realName,
      ...(payType === 1 ? { number, bank, branch } : { picture: isOld ? old?.picture : picture }),
    }
  }

  context.answerMember(payees.add, (call) => {
    const { fields, member } = call
    const wanted = read(call)
    if (!('owner' in wanted)) return wanted
    // The code is checked only once the fields have passed. No refusal, that is undefined, means
    // success.
    const refusal = checkCode(member, fields)
    if (!refusal) add(wanted)
    return refusal
  })
  context.answerMember(payees.edit, (call) => {
    const { fields, member } = call
    const old = find(member, fields.receiveId)
    if (!old) return errors.unknownAccount
    const wanted = read(call, old)
    if (!('owner' in wanted)) return wanted
    const refusal = checkCode(member, fields)
    // Setting a key that exists leaves its position in the Map alone, and the old id keeps byId
    // working. The entry is a new object, so a Payee fetched earlier doesn't show the edit.
    if (!refusal) book.set(old.id, { ...wanted, id: old.id })
    return refusal
  })
  context.answerMember(payees.remove, ({ fields, member }) => {
    // The call names the account by type and number, not by id. For the types with a picture the
    // type is enough, since read allows only one of each.
    const payee = of(member.user.id).find(
      ({ payType, number = '' }) =>
        String(payType) === fields.payType && (payType !== 1 || number === fields.payAccountNo),
    )
    if (!payee) return errors.unknownAccount
    // An ad on the market would otherwise point to an account that is gone.
    if (isInUse(payee)) return errors.accountInUse
    book.delete(payee.id)
    return undefined
  })

  return {
    of,
    byId: (id: number) => book.get(id),
    add,
    record,
    groups,
    /** A character's own accounts, one for each way in which he is paid. */
    open({ id: owner, realName: holder, character }: Trader): Payee[] {
      // Each call adds new accounts, so it should run once for each character. The bank follows
      // from the id: owner 6 gets banks[2], as 6 % 4 is 2.
      return (character?.pays ?? []).map((payType) =>
        add({
          owner,
          payType,
          currency,
          holder,
          ...(payType === 1
            ? { number: cardNumber(owner), bank: banks[owner % banks.length] }
            : { picture: scanPicture(`${payType}-${owner}`) }),
        }),
      )
    },
  }
}

/**
 * 62 and 17 digits make 19 in all. Noise of 0.37 gives the digit 3; it has to stay below 1, or a
 * place would take two digits.
 */
const cardNumber = (owner: number) =>
  `62${Array.from({ length: 17 }, (_, place) => Math.floor(noiseAt(owner, place) * 10)).join('')}`
