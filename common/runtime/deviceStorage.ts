import { parseJson, parseRecord } from '../records/json'
import type { EarnIncome } from '../records/earn'
import type { ExchangeUser, PlatformUser } from '../records/member'
import type { AmountUnit, PositionHistory } from '../records/orders'
import type { OutboxEntry } from '../backend/outboxEntries'
import type { Pair } from '../records/markets'
import type { RedPacketClaim } from '../records/packets'
import { storage } from './runtime'

interface TextFormat<Value> {
  /** Returns the default for an empty text. */
  read(text: string): Value
  /** An empty text removes the value. */
  write(value: Value): string
}

interface StorageRules {
  /** What pages in web views may do with the value. By default nothing. */
  pages?: 'read' | 'write' | 'both'
  /** By default the value is never removed. */
  clearedAt?: 'logOut' | 'otherMember'
  /** Gives access to an account, so it is stored encrypted. */
  isSecret?: true
}

export interface StoredValue<Value, Key extends string = string> extends TextFormat<Value> {
  readonly key: Key
  isStored(): boolean
  get(): Value
  set(value: Value): void
  remove(): void
  /** Reads and removes the value. */
  take(): Value
}

export function storedValue<Value, const Key extends string, const Rules extends StorageRules>(
  key: Key,
  format: TextFormat<Value>,
  rules?: Rules,
): StoredValue<Value, Key> & Rules {
  const get = () => format.read(storage().get(key))
  const remove = () => storage().remove(key)
  return {
    ...format,
    ...(rules as Rules),
    key,
    isStored: () => storage().get(key) !== '',
    get,
    remove,
    set(value) {
      const text = format.write(value)
      if (text) storage().set(key, text)
      else remove()
    },
    take() {
      const value = get()
      remove()
      return value
    },
  }
}

export const text: TextFormat<string> = { read: (text) => text, write: String }

const words = (...defaults: string[]): TextFormat<readonly string[]> => ({
  read: (text) => (text ? text.split(',').filter(Boolean) : defaults),
  write: (words) => words.join(','),
})

export const number: TextFormat<number> = { read: (text) => Number(text) || 0, write: String }

export const yesOrNo = (defaultValue: boolean): TextFormat<boolean> => ({
  read: (text) => (text ? Number(text) > 0 : defaultValue),
  write: (value) => (value ? '1' : '0'),
})

/** Orders are confirmed unless the user has switched it off. */
export const confirms = yesOrNo(true)

const oneOf = <Choice extends number>(...choices: [Choice, ...Choice[]]): TextFormat<Choice> => ({
  read: (text) => choices.find((choice) => String(choice) === text) ?? choices[0],
  write: String,
})

export const record = <Fields = Record<string, unknown>>(): TextFormat<Fields | undefined> => ({
  read: parseRecord<Fields>,
  write: (fields) => (fields ? JSON.stringify(fields) : ''),
})

export const list = <Row>(): TextFormat<readonly Row[] | undefined> => ({
  read(text) {
    const rows = parseJson(text)
    return Array.isArray(rows) ? rows : undefined
  },
  write: (rows) => (rows ? JSON.stringify(rows) : ''),
})

const session = { clearedAt: 'logOut' } as const
const secret = { clearedAt: 'logOut', isSecret: true } as const
/** Handed over between a web page and a native screen. Other web pages can't read it. */
const handedOver = { clearedAt: 'logOut', pages: 'write' } as const

/** All values stored on the phone. Other versions of the app read them too, so keys and text formats must not change. */
export const deviceStorage = {
  token: storedValue('quon_token', text, secret),
  memberId: storedValue('quon_id', text, session),
  signingKey: storedValue('quon_key', text, secret),
  member: storedValue('quon_user', record<ExchangeUser>(), session),
  platformToken: storedValue('tarv_lumo_token', text, secret),
  platformMember: storedValue('tarv_lumo_user', record<PlatformUser>(), session),
  cookie: storedValue('cookie', text, { isSecret: true }),
  lastMember: storedValue('last_member', text),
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
  /** For closing a whole position at the market price. */
  confirmsClosings: storedValue('quon_confirm_ping', confirms, { pages: 'both' }),
  /** 1: rising prices are green, 2: red. */
  colouring: storedValue('swap_kline_setup', oneOf(1, 2), { pages: 'both' }),
  /** 1: contracts, 2: coin, 3: USDT. The exchange stores it for each member. */
  contractUnit: storedValue('swap_unitType', oneOf<AmountUnit>(1, 2, 3), {
    pages: 'both',
    clearedAt: 'logOut',
  }),
  buyingUnit: storedValue('spot_buy_unitType', number),
  sellingUnit: storedValue('spot_sell_unitType', number),
  /** 1: shown, 2: hidden. */
  balanceVisibility: storedValue('QUON_SHOW_ASSETS', oneOf(1, 2)),
  hidesSmallCoins: storedValue('ingore_litter_value', yesOrNo(false)),
  preferredChannel: storedValue('CURRENT_VERIFY_TYPE', text),
  candleInterval: storedValue('KLINE_INTERVAL', text),
  candleIntervals: storedValue('interval_show_list', words('1', '15', '60', '4H', '1D')),

  spotPair: storedValue('spot_symbol', text),
  contractPair: storedValue('contract_symbol', text),
  spotFavourites: storedValue('spotCustomerFav', words()),
  contractFavourites: storedValue('contractCustomerFav', words()),
  searchedPairs: storedValue('search_history_list', text, { clearedAt: 'otherMember' }),
  searchedCoins: storedValue('coin_search_history', words(), { clearedAt: 'otherMember', pages: 'both' }),

  /** A red packet that a guest has opened: its key, its type and the id of the phone. */
  openedPacketKey: storedValue('RD_ID', text, handedOver),
  openedPacketType: storedValue('RD_TYPE', text, handedOver),
  openedPacketPhone: storedValue('RD_UID', text, { clearedAt: 'logOut', pages: 'both' }),
  /** Opened red packets that aren't paid out yet. Each names its member, so they stay after a logout. */
  redPacketClaims: storedValue('RD_SHARES', list<RedPacketClaim>()),
  /** The account that a guest tried to register, and that already exists. */
  existingAccountName: storedValue('USER_NAME', text, { pages: 'write' }),
  existingAccountCountry: storedValue('USER_COUNTRY', text, { pages: 'write' }),
  codeRequest: storedValue('REGCODE_CACHE_DATA', text, { clearedAt: 'logOut', pages: 'read' }),
  chosenAddress: storedValue('withdraw_address', text, handedOver),
  chosenNetwork: storedValue('withdraw_address_protocol', text, handedOver),
  /** The coin picker was opened from a transfer to another member. */
  isCoinForTransfer: storedValue('FROM_INTERNAL', text, handedOver),
  /** The C2C order that is on the screen, or its chat. */
  visibleOrder: storedValue('c2c_page', text, { pages: 'write' }),
  assetsTab: storedValue('switch_property', text, { pages: 'write' }),
  favouritesTab: storedValue('switch_save_page', text),
  quotesPagePair: storedValue('quotes_symbol', record<{ symbol: Pair; type: string }>()),
  /** Each entry names its member, so it stays after a logout. */
  outbox: storedValue('sent_orders', list<OutboxEntry>()),
  contractCoupon: storedValue('contract_couponNo', text),
  liquidatedPosition: storedValue('trade_break', record<PositionHistory>(), session),

  hasRegistered: storedValue('quon_register', yesOrNo(false)),
  isWelcomeDue: storedValue('Tarvello_RegSuccess', yesOrNo(false), session),
  /** Midnight of the day on which the prompt was last shown. */
  inviteOfferShownOn: storedValue('SHOW_INTERVAL', number),
  registerOfferShownOn: storedValue('SHOW_REGISTER', number),
  hasSeenDesk: storedValue('OTC_FIRST_LOAD', text),
  hasSeenDeposit: storedValue('RECHARGE_FIRST_LOAD', text),
  readNotices: storedValue('sys_notice_ids', words()),
  hiddenBanners: storedValue('tarv_lumo_home_ad_ids', record<{ date?: unknown; ids?: unknown }>()),
}

export type KeyFor<Right extends 'read' | 'write'> = {
  [Name in keyof typeof deviceStorage]: (typeof deviceStorage)[Name] extends {
    key: infer Key
    pages: Right | 'both'
  }
    ? Key
    : never
}[keyof typeof deviceStorage]

const allValues: readonly (StorageRules & { key: string })[] = Object.values(deviceStorage)

export const canPagesAccess = <Right extends 'read' | 'write'>(
  right: Right,
  key: unknown,
): key is KeyFor<Right> =>
  allValues.some((value) => value.key === key && (value.pages === right || value.pages === 'both'))

export const secretKeys = () => allValues.filter(({ isSecret }) => isSecret).map(({ key }) => key)

export const memberStorage = ({ id, uid }: Partial<Pick<ExchangeUser, 'id' | 'uid'>>) => ({
  shortcuts: storedValue(`USER_${id}_SERVICE_LIST`, list<{ code: string; needLogin: boolean }>()),
  showsShortcuts: storedValue(`USER_${id}_HOME_SWITCH`, yesOrNo(true)),
  hasStrategies: storedValue(`LUMO_USER_${id}_HAS_DATA`, yesOrNo(false)),

  /** The last known balances, shown until new ones are loaded. All are in `totalsCurrency`. */
  total: storedValue(`USER_TOTAL_ASSETS_${uid}`, text, session),
  totalsCurrency: storedValue(`USER_ASSETS_CODE_${uid}`, text, session),
  totalsRate: storedValue(`USER_CURRENCY_ASSETS_${uid}`, text, session),
  spotTotal: storedValue(`USER_SPOT_ASSETS_${uid}`, text, session),
  contractTotal: storedValue(`USER_SWAP_ASSETS_${uid}`, text, session),
  earnings: storedValue(`USER_FINANCIAL_ASSETS_${uid}`, record<EarnIncome>(), session),
})

/** The last known rows of a list, shown until new ones are loaded. */
export const storedList = <Row>(key: string) => storedValue(key, list<Row>())

const clear = (values: object, event: StorageRules['clearedAt']): void =>
  Object.values(values as Record<string, StoredValue<unknown> & StorageRules>).forEach(
    (value) => value.clearedAt === event && value.remove(),
  )

export function clearOnLogOut(): void {
  clear(memberStorage(deviceStorage.member.get() ?? {}), 'logOut')
  clear(deviceStorage, 'logOut')
}

const sessionValues: readonly object[] = [
  deviceStorage.token,
  deviceStorage.memberId,
  deviceStorage.signingKey,
  deviceStorage.member,
  deviceStorage.platformToken,
  deviceStorage.platformMember,
]

/**
 * Like `clearOnLogOut`, for when another member logs in at once. Keeps the session, which is then overwritten: without one,
 * another tab would log out the new member.
 */
export function clearReplacedMember(): void {
  clear(memberStorage(deviceStorage.member.get() ?? {}), 'logOut')
  clear(
    Object.values(deviceStorage).filter((value) => !sessionValues.includes(value)),
    'logOut',
  )
}

/** Call it when another member logs in than the last time. */
export const clearLastMember = (): void => clear(deviceStorage, 'otherMember')
