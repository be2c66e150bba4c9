import { parseJson, parseRecord } from '../records/json'
import type { EarnIncome } from '../records/earn'
import type { ExchangeUser, PlatformUser } from '../records/member'
import type { AmountUnit, PositionHistory } from '../records/orders'
import type { OutboxEntry } from '../backend/outbox'
import type { Pair } from '../records/markets'
import type { RedPacketClaim } from '../records/packets'
import { storage } from './runtime'

/** How a value lies there as text. An empty text reads as the default. */
interface Kind<Value> {
  read(text: string): Value
  /** An empty text takes it away. */
  write(value: Value): string
}

interface Rules {
  /** What pages of the web half may do with it; nothing else is open to them. */
  pages?: 'read' | 'write' | 'both'
  /** When it is taken off the phone: after any log-out, or only when another member logs in. */
  goesAt?: 'logOut' | 'otherMember'
  /** Opens an account, and never lies there in the clear. */
  isSecret?: true
}

export interface StoredValue<Value, Key extends string = string> extends Kind<Value> {
  readonly key: Key
  isThere(): boolean
  get(): Value
  set(value: Value): void
  forget(): void
  /** Hands it over once. */
  take(): Value
}

export function storedValue<Value, const Key extends string, const Given extends Rules>(
  key: Key,
  kind: Kind<Value>,
  rules?: Given,
): StoredValue<Value, Key> & Given {
  const get = () => kind.read(storage().get(key))
  const forget = () => storage().remove(key)
  return {
    ...kind,
    ...(rules as Given),
    key,
    isThere: () => storage().get(key) !== '',
    get,
    forget,
    set(value) {
      const text = kind.write(value)
      if (text) storage().set(key, text)
      else forget()
    },
    take() {
      const value = get()
      forget()
      return value
    },
  }
}

export const text: Kind<string> = { read: (text) => text, write: String }

const words = (...usual: string[]): Kind<readonly string[]> => ({
  read: (text) => (text ? text.split(',').filter(Boolean) : usual),
  write: (words) => words.join(','),
})

export const number: Kind<number> = { read: (text) => Number(text) || 0, write: String }

export const yesOrNo = (usually: boolean): Kind<boolean> => ({
  read: (text) => (text ? Number(text) > 0 : usually),
  write: (isSo) => (isSo ? '1' : '0'),
})

/** A member who hasn't switched it off confirms each order. */
export const confirms = yesOrNo(true)

/** One of a few numbers; the first is the default. */
const oneOf = <Choice extends number>(...choices: [Choice, ...Choice[]]): Kind<Choice> => ({
  read: (text) => choices.find((choice) => String(choice) === text) ?? choices[0],
  write: String,
})

export const record = <Fields = Record<string, unknown>>(): Kind<Fields | undefined> => ({
  read: parseRecord<Fields>,
  write: (fields) => (fields ? JSON.stringify(fields) : ''),
})

export const list = <Row>(): Kind<readonly Row[] | undefined> => ({
  read(text) {
    const rows = parseJson(text)
    return Array.isArray(rows) ? rows : undefined
  },
  write: (rows) => (rows ? JSON.stringify(rows) : ''),
})

const session = { goesAt: 'logOut' } as const
const secret = { goesAt: 'logOut', isSecret: true } as const
/** Left by a page for a native screen, or the other way round. No other page may read it. */
const leftByPage = { goesAt: 'logOut', pages: 'write' } as const

/**
 * What lies on the phone: under which key, how it reads, what holds while there is nothing, who may touch it, and when it
 * goes. Other versions of the app read it as well, so keys and texts stay as they are.
 */
export const deviceStorage = {
  token: storedValue('quon_token', text, secret),
  memberId: storedValue('quon_id', text, session),
  signingKey: storedValue('quon_key', text, secret),
  member: storedValue('quon_user', record<ExchangeUser>(), session),
  platformToken: storedValue('tarv_lumo_token', text, secret),
  platformMember: storedValue('tarv_lumo_user', record<PlatformUser>(), session),
  cookie: storedValue('cookie', text, { isSecret: true }),
  lastMember: storedValue('last_member', text),
  /** Fills the log-in with the name that was used last. */
  lastLogin: storedValue('login_user_info', text, { pages: 'both' }),

  line: storedValue('quon_api', text),
  fixedLine: storedValue('select_quon_api', text),
  platform: storedValue('tarv_lumo_api', text),
  version: storedValue('tarv_lumo_app_version', text, { pages: 'read' }),
  phoneId: storedValue('Tarvello_OPENID', text),
  platformPhoneId: storedValue('tarv_lumo_uuid', text),

  language: storedValue('quon_lang_code', text),
  systemLanguage: storedValue('quon_system_langCode', text),
  currency: storedValue('quon_currency', text),
  confirmsOrders: storedValue('quon_confirm_order', confirms, { pages: 'both' }),
  /** The closing of a whole position at the market price. */
  confirmsClosings: storedValue('quon_confirm_ping', confirms, { pages: 'both' }),
  /** 1 what rises is green, 2 it is red. */
  colouring: storedValue('swap_kline_setup', oneOf(1, 2), { pages: 'both' }),
  /** 1 contracts, 2 coin, 3 USDT. The exchange tells the next member how he counts. */
  contractUnit: storedValue('swap_unitType', oneOf<AmountUnit>(1, 2, 3), { pages: 'both', goesAt: 'logOut' }),
  buyingUnit: storedValue('spot_buy_unitType', number),
  sellingUnit: storedValue('spot_sell_unitType', number),
  /** 2 hides what the member owns. */
  showsAssets: storedValue('QUON_SHOW_ASSETS', oneOf(1, 2)),
  hidesSmallCoins: storedValue('ingore_litter_value', yesOrNo(false)),
  likedProof: storedValue('CURRENT_VERIFY_TYPE', text),
  interval: storedValue('KLINE_INTERVAL', text),
  intervalBar: storedValue('interval_show_list', words('1', '15', '60', '4H', '1D')),

  spotPair: storedValue('spot_symbol', text),
  contractPair: storedValue('contract_symbol', text),
  spotFavourites: storedValue('spotCustomerFav', words()),
  contractFavourites: storedValue('contractCustomerFav', words()),
  searchedPairs: storedValue('search_history_list', text, { goesAt: 'otherMember' }),
  searchedCoins: storedValue('coin_search_history', words(), { goesAt: 'otherMember', pages: 'both' }),

  /** A red packet that was opened before its finder had an account: its key, its kind, and the phone. */
  foundShare: storedValue('RD_ID', text, leftByPage),
  foundKind: storedValue('RD_TYPE', text, leftByPage),
  finder: storedValue('RD_UID', text, { goesAt: 'logOut', pages: 'both' }),
  /** All that were found here and aren't paid yet. They belong to their finders, and stay after a log-out. */
  foundShares: storedValue('RD_SHARES', list<RedPacketClaim>()),
  /** Registration has met an account that exists. */
  knownName: storedValue('USER_NAME', text, { pages: 'write' }),
  knownCountry: storedValue('USER_COUNTRY', text, { pages: 'write' }),
  proofRequest: storedValue('REGCODE_CACHE_DATA', text, { goesAt: 'logOut', pages: 'read' }),
  chosenAddress: storedValue('withdraw_address', text, leftByPage),
  chosenNetwork: storedValue('withdraw_address_protocol', text, leftByPage),
  /** Another coin is wanted for a transfer to a member. */
  forTransfer: storedValue('FROM_INTERNAL', text, leftByPage),
  /** The order between members, or the chat about one, that the member has before him. */
  orderOnShow: storedValue('c2c_page', text, { pages: 'write' }),
  assetsTab: storedValue('switch_property', text, { pages: 'write' }),
  favouritesTab: storedValue('switch_save_page', text),
  quotedPair: storedValue('quotes_symbol', record<{ symbol: Pair; type: string }>()),
  /** What got no answer yet. It belongs to the members who have sent it, and stays after a log-out. */
  outbox: storedValue('sent_orders', list<OutboxEntry>()),
  coupon: storedValue('contract_couponNo', text),
  liquidated: storedValue('trade_break', record<PositionHistory>(), session),

  hasRegistered: storedValue('quon_register', yesOrNo(false)),
  isWelcome: storedValue('Tarvello_RegSuccess', yesOrNo(false), session),
  /** The midnights of the days on which they were last shown. */
  invitedOn: storedValue('SHOW_INTERVAL', number),
  askedToRegisterOn: storedValue('SHOW_REGISTER', number),
  hasSeenDesk: storedValue('OTC_FIRST_LOAD', text),
  hasSeenDeposit: storedValue('RECHARGE_FIRST_LOAD', text),
  readNotices: storedValue('sys_notice_ids', words()),
  hiddenBanners: storedValue('tarv_lumo_home_ad_ids', record<{ date?: unknown; ids?: unknown }>()),
}

/** The keys that pages of the web half may read, or write. */
export type KeyFor<Right extends 'read' | 'write'> = {
  [Name in keyof typeof deviceStorage]: (typeof deviceStorage)[Name] extends {
    key: infer Key
    pages: Right | 'both'
  }
    ? Key
    : never
}[keyof typeof deviceStorage]

const things: readonly (Rules & { key: string })[] = Object.values(deviceStorage)

export const mayPages = <Right extends 'read' | 'write'>(right: Right, key: unknown): key is KeyFor<Right> =>
  things.some((thing) => thing.key === key && (thing.pages === right || thing.pages === 'both'))

export const secretKeys = () => things.filter(({ isSecret }) => isSecret).map(({ key }) => key)

/** What lies there for each member. */
export const memberStorage = ({ id, uid }: Partial<Pick<ExchangeUser, 'id' | 'uid'>>) => ({
  shortcuts: storedValue(`USER_${id}_SERVICE_LIST`, list<{ code: string; needLogin: boolean }>()),
  showsShortcuts: storedValue(`USER_${id}_HOME_SWITCH`, yesOrNo(true)),
  hasStrategies: storedValue(`LUMO_USER_${id}_HAS_DATA`, yesOrNo(false)),

  /** His accounts as they were last known, so that the next visit begins with them; all in one currency. */
  total: storedValue(`USER_TOTAL_ASSETS_${uid}`, text, session),
  totalsCurrency: storedValue(`USER_ASSETS_CODE_${uid}`, text, session),
  totalsRate: storedValue(`USER_CURRENCY_ASSETS_${uid}`, text, session),
  spotTotal: storedValue(`USER_SPOT_ASSETS_${uid}`, text, session),
  contractTotal: storedValue(`USER_SWAP_ASSETS_${uid}`, text, session),
  earnings: storedValue(`USER_FINANCIAL_ASSETS_${uid}`, record<EarnIncome>(), session),
})

/** A list as it was last known, so that the next visit begins with it. */
export const keptList = <Row>(key: string) => storedValue(key, list<Row>())

const forget = (things: object, at: Rules['goesAt']): void =>
  Object.values(things as Record<string, StoredValue<unknown> & Rules>).forEach(
    (thing) => thing.goesAt === at && thing.forget(),
  )

/** The next member, or a guest, finds nothing of this one. */
export function clearOnLogOut(): void {
  forget(memberStorage(deviceStorage.member.get() ?? {}), 'logOut')
  forget(deviceStorage, 'logOut')
}

const ofSession: readonly object[] = [
  deviceStorage.token,
  deviceStorage.memberId,
  deviceStorage.signingKey,
  deviceStorage.member,
  deviceStorage.platformToken,
  deviceStorage.platformMember,
]

/**
 * The same where another member takes his place at once. The session is written over, not taken away: another tab would find
 * the phone without one, and log out whoever has just come.
 */
export function forgetReplaced(): void {
  forget(memberStorage(deviceStorage.member.get() ?? {}), 'logOut')
  forget(
    Object.values(deviceStorage).filter((thing) => !ofSession.includes(thing)),
    'logOut',
  )
}

/** Another member has logged in than the last time. */
export const forgetLastMember = (): void => forget(deviceStorage, 'otherMember')
