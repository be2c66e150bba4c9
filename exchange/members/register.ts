/*
 * Keeps the accounts in memory and is where they are added, found, bound to a phone or address and
 * closed. An account never leaves the list: closing sets a flag that the lookups by name, id or
 * code skip, while new ids and `isReturning` rely on closed accounts staying. Callers get the live
 * objects, so what they change on an account counts everywhere. A new password locks withdrawals
 * and tells the listeners by itself; after `bind` that is left to the caller.
 */
import type { ExchangeUser, SecurityRecord } from '@common/records/member'
import type { Random } from '../core/random'
import type { Clock } from '../core/clock'
import type { Member } from '../core/context'
import { randomText } from '../core/secrets'
import type { FailedAttempts } from './verification/failedAttempts'

export interface Account extends Member {
  user: ExchangeUser
  security: SecurityRecord
  phone?: PhoneNumber
  mail?: string
  /** Salted and hashed. Missing without a password. */
  password?: string
  /** The channel whose code has reset the password, until the next full login. */
  passwordResetBy?: keyof Name
  /** Salted and hashed. */
  transactionPassword?: string
  /** Secret of the linked authenticator, and the time step of its last used code. */
  authenticator?: string
  authenticatorStep?: number
  authenticatorAttempts?: FailedAttempts
  /** For repeated password prompts while logged in. */
  passwordAttempts?: FailedAttempts
  transactionAttempts?: FailedAttempts
  sessionLifetimeMs?: number
  readonly createdAt: number
  /** Outgoing payments are blocked until then. */
  lockedUntil: number
  invitedBy?: number
  /** Closed accounts can't be found, and their phone number and address are free again. */
  isClosed?: true
  /** An account with this phone or address was closed before. */
  readonly isReturning: boolean
}

export interface PhoneNumber {
  /** The dialling code. */
  areaCode: string
  number: string
}

export type Name = Pick<Account, 'phone' | 'mail'>

export interface NewAccount {
  phone?: PhoneNumber
  mail?: string
  /**
   * Has to be hashed already, as `add` stores it unchanged.
   */
  password?: string
  country: NonNullable<ExchangeUser['country']>
  invitedBy?: number
  createdAt?: number
}

const hasPhone =
  ({ areaCode, number }: PhoneNumber) =>
  ({ phone }: Account) =>
    phone?.number === number && phone.areaCode === areaCode
/**
 * Only the address asked for is put in lower case here, so `add` and `bind` must store theirs that
 * way.
 */
const hasMail =
  (address: string) =>
  ({ mail }: Account) =>
    mail === address.toLowerCase()

/** `settings`: phone number, mail address or authenticator. */
type SecurityChange = 'password' | 'settings'

export type Members = ReturnType<typeof createMemberRegister>

export function createMemberRegister(clock: Clock, random: Random) {
  const accounts: Account[] = []
  // Skips closed accounts, which is what frees their phone numbers and addresses.
  const find = (test: (account: Account) => boolean) =>
    accounts.find((account) => !account.isClosed && test(account))
  const listeners: ((account: Account, change: SecurityChange) => void)[] = []
  const byPhone = (phone: PhoneNumber) => find(hasPhone(phone))
  const byMail = (address: string) => find(hasMail(address))

  return {
    // Finds closed accounts too, unlike `byId`, and throws where there is none, so it is meant for
    // a member who is known to exist.
    of: (member: Member): Account => {
      const account = accounts.find(({ user }) => user.id === member.user.id)
      if (!account) throw new Error(`member ${member.user.id} has no account`)
      return account
    },
    byId: (id: number) => find(({ user }) => user.id === id),
    byPhone,
    byMail,
    // The phone decides when both are given; the address isn't tried after it.
    byName: ({ phone, mail }: Name) => (phone ? byPhone(phone) : mail ? byMail(mail) : undefined),
    byUid: (uid: string) => find(({ user }) => user.uid === uid),
    // Promotion codes are stored in capitals, so a code may be typed either way.
    byPromotion: (code: string) => find(({ user }) => user.promotionCode === code.toUpperCase()),

    // Newest first, with closed accounts among them. The array is a new one, so sorting it leaves
    // the register alone.
    invitedBy: (host: number): Account[] =>
      accounts.filter(({ invitedBy }) => invitedBy === host).toReversed(),

    close: (account: Account) => void (account.isClosed = true),

    setPassword(account: Account, hashed: string, resetBy?: keyof Name): void {
      account.password = hashed
      account.passwordResetBy = resetBy
      account.security.loginPwdFlag = true
      // Goes through `this`, so `setPassword` has to be called on the register and not as a
      // detached function.
      this.lockWithdrawals(account, 'password')
    },

    /** Blocks outgoing payments for a day, in case the change wasn't made by the member. */
    lockWithdrawals(account: Account, change: SecurityChange = 'settings'): void {
      // Each change starts a full day anew. The time is set before the listeners run, so they see
      // the account already locked.
      account.lockedUntil = clock.now() + 24 * 60 * 60_000
      for (const listener of listeners) listener(account, change)
    },
    onSecurityChange: (listener: (typeof listeners)[number]) => void listeners.push(listener),

    /** The user name follows if it was the old phone number or address. */
    bind(account: Account, { phone, mail = '' }: Name): void {
      const { user, security } = account
      // Has to be read before the new value overwrites it, as the user name is compared with it
      // below. It is undefined for a first phone or address, and then the user name stays.
      const old = phone ? account.phone?.number : account.mail
      // Binds one channel per call: with a phone given, an address beside it is ignored.
      if (phone) {
        account.phone = phone
        Object.assign(security, { phoneVerified: 1, mobilePhone: maskPhone(phone) })
      } else {
        account.mail = mail.toLowerCase()
        Object.assign(security, { emailVerified: 1, email: maskMail(mail) })
      }
      if (user.username === old) user.username = security.username = phone?.number ?? mail
    },

    add({ phone, mail, password, country, invitedBy, createdAt = clock.now() }: NewAccount): Account {
      // Unique only because accounts are never removed: the first gets 10001, and from that the
      // uid 5370037.
      const id = 10_001 + accounts.length
      const username = phone?.number ?? mail ?? ''
      // One match is enough, the phone or the address.
      const isSame = (old: Account) => (phone && hasPhone(phone)(old)) || (mail && hasMail(mail)(old))
      const account: Account = {
        phone,
        mail: mail?.toLowerCase(),
        password,
        invitedBy,
        createdAt,
        lockedUntil: 0,
        isReturning: accounts.some((old) => old.isClosed && isSame(old)),
        user: {
          id,
          uid: String(id * 37 + 5_000_000),
          username,
          avatar: '',
          promotionCode: randomText(6, random).toUpperCase(),
          country,
        },
        security: {
          id,
          username,
          avatar: '',
          createTime: createdAt,
          phoneVerified: phone ? 1 : 0,
          emailVerified: mail ? 1 : 0,
          googleStatus: 0,
          realVerified: 0,
          fundsVerified: 0,
          loginVerified: 0,
          accountVerified: 1,
          mobilePhone: phone ? maskPhone(phone) : '',
          email: mail ? maskMail(mail) : '',
          realAuditing: 0,
          realNameRejectReason: null,
          realName: '',
          idCard: '',
          realNameCardType: 1,
          loginPwdFlag: password !== undefined,
          // Both getters work out their value on each reading, so the lock ends without a timer. A
          // copy made by spreading would keep the value of that moment.
          get allowWithdrawal() {
            return this.allowWithdrawalCountdown === 0
          },
          // Rounded up, so that it reaches 0 only when the lock is over: 1500 ms left give 2.
          get allowWithdrawalCountdown() {
            return Math.max(0, Math.ceil((account.lockedUntil - clock.now()) / 1000))
          },
          swapSignDisclaimer: 0,
          realNameCountry: country.name,
          certifiedBusinessStatus: 0,
          otcRiskLevel: 0,
        },
      }
      accounts.push(account)
      return account
    },
  }
}

/**
 * 13900000001 becomes 139****0001.
 */
export const maskPhone = ({ number }: PhoneNumber) =>
  number.replace(/^(\d{1,3})\d*?(\d{1,4})$/, (_, start: string, end: string) => `${start}****${end}`)

/**
 * Keeps up to two characters and the domain: the name "anna" becomes "an***".
 */
export const maskMail = (address: string) => address.replace(/^(.{1,2})[^@]*/, '$1***')
