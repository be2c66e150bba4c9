import type { ExchangeUser, SecurityRecord } from '@common/records/member'
import type { Random } from '../core/chance'
import type { Clock } from '../core/clock'
import type { Member } from '../core/frame'
import { randomText } from '../core/secrets'
import type { FailedAttempts } from './verification/failedAttempts'

/** A member with what only the exchange itself knows of him. */
export interface Account extends Member {
  user: ExchangeUser
  security: SecurityRecord
  phone?: PhoneNumber
  mail?: string
  /** Salted and hashed; missing while the account has none. */
  password?: string
  /** A code from there alone has set the password, and its member hasn't logged in by anything else yet. */
  passwordResetBy?: keyof Name
  /** Kept like the other one; missing while none is set. */
  transactionPassword?: string
  /** Secret of the bound authenticator, and the half minute whose code was used last. */
  authenticator?: string
  authenticatorStep?: number
  authenticatorSlips?: FailedAttempts
  /** Of a logged-in member who says a password again. */
  passwordSlips?: FailedAttempts
  transactionSlips?: FailedAttempts
  /** The exchange ends his sessions after so many milliseconds. */
  sessionLife?: number
  readonly createdAt: number
  /** Until then nothing leaves the account. */
  lockedUntil: number
  invitedBy?: number
  /** He has closed his account: he can't be found any more, and his phone number and address are free. */
  isClosed?: true
  /** An account with his phone number or address was closed before: he is no newcomer. */
  readonly isReturning: boolean
}

export interface PhoneNumber {
  /** The dialling code. The same number in another country is another member's. */
  areaCode: string
  number: string
}

/** What an account is called by, and its codes go to. */
export type Name = Pick<Account, 'phone' | 'mail'>

export interface NewAccount {
  phone?: PhoneNumber
  mail?: string
  password?: string
  country: NonNullable<ExchangeUser['country']>
  invitedBy?: number
  createdAt?: number
}

const hasPhone =
  ({ areaCode, number }: PhoneNumber) =>
  ({ phone }: Account) =>
    phone?.number === number && phone.areaCode === areaCode
const hasMail =
  (address: string) =>
  ({ mail }: Account) =>
    mail === address.toLowerCase()

/** `settings`: a phone number, an address or an authenticator. */
type SecurityChange = 'password' | 'settings'

export type Members = ReturnType<typeof memberRegister>

export function memberRegister(clock: Clock, chance: Random) {
  const accounts: Account[] = []
  const find = (test: (account: Account) => boolean) =>
    accounts.find((account) => !account.isClosed && test(account))
  const listeners: ((account: Account, change: SecurityChange) => void)[] = []
  const byPhone = (phone: PhoneNumber) => find(hasPhone(phone))
  const byMail = (address: string) => find(hasMail(address))

  return {
    /** The account of the caller, whom the frame has recognised. */
    of: (member: Member): Account => {
      const account = accounts.find(({ user }) => user.id === member.user.id)
      if (!account) throw new Error(`member ${member.user.id} has no account`)
      return account
    },
    byId: (id: number) => find(({ user }) => user.id === id),
    byPhone,
    byMail,
    called: ({ phone, mail }: Name) => (phone ? byPhone(phone) : mail ? byMail(mail) : undefined),
    byUid: (uid: string) => find(({ user }) => user.uid === uid),
    byPromotion: (code: string) => find(({ user }) => user.promotionCode === code.toUpperCase()),

    /** The friends whom a member has brought along, the latest first. */
    invitedBy: (host: number): Account[] =>
      accounts.filter(({ invitedBy }) => invitedBy === host).toReversed(),

    close: (account: Account) => void (account.isClosed = true),

    /** The first one, or in place of one that was forgotten or may have been seen. */
    setPassword(account: Account, hashed: string, resetBy?: keyof Name): void {
      account.password = hashed
      account.passwordResetBy = resetBy
      account.security.loginPwdFlag = true
      this.keepMoneyIn(account, 'password')
    },

    /** For a day after a change of what secures an account, in case it wasn't the member who changed it. */
    keepMoneyIn(account: Account, change: SecurityChange = 'settings'): void {
      account.lockedUntil = clock.now() + 24 * 60 * 60_000
      for (const listener of listeners) listener(account, change)
    },
    onSecurityChange: (listener: (typeof listeners)[number]) => void listeners.push(listener),

    /** A phone number or an address, the first one or in place of another; a member who was called so is renamed. */
    bind(account: Account, { phone, mail = '' }: Name): void {
      const { user, security } = account
      const old = phone ? account.phone?.number : account.mail
      if (phone) {
        account.phone = phone
        Object.assign(security, { phoneVerified: 1, mobilePhone: maskedPhone(phone) })
      } else {
        account.mail = mail.toLowerCase()
        Object.assign(security, { emailVerified: 1, email: maskedMail(mail) })
      }
      if (user.username === old) user.username = security.username = phone?.number ?? mail
    },

    add({ phone, mail, password, country, invitedBy, createdAt = clock.now() }: NewAccount): Account {
      const id = 10_001 + accounts.length
      const username = phone?.number ?? mail ?? ''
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
          promotionCode: randomText(6, chance).toUpperCase(),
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
          mobilePhone: phone ? maskedPhone(phone) : '',
          email: mail ? maskedMail(mail) : '',
          realAuditing: 0,
          realNameRejectReason: null,
          realName: '',
          idCard: '',
          realNameCardType: 1,
          loginPwdFlag: password !== undefined,
          get allowWithdrawal() {
            return this.allowWithdrawalCountdown === 0
          },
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

export const maskedPhone = ({ number }: PhoneNumber) =>
  number.replace(/^(\d{1,3})\d*?(\d{1,4})$/, (_, start: string, end: string) => `${start}****${end}`)

export const maskedMail = (address: string) => address.replace(/^(.{1,2})[^@]*/, '$1***')
