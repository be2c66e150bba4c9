import { confirms, storedValue, list, number, record, text, yesOrNo } from './deviceStorage'
import type { Ad } from '../records/c2c/ads'
import type { CoinNetwork } from '../records/wallets'
import type { Country } from '../records/member'

/** A login for which a verification code was requested. */
export interface StartedLogin {
  /** 1: registration, 2: forgotten password, 3: login. */
  flow: 1 | 2 | 3
  kind: 'phone' | 'mail'
  name: string
  country?: Country
  invitation?: string
  /** The invitation code of the link that was opened. The user may have typed another one. */
  linked?: string
  sentAt: number
  isUsed?: boolean
  /** The code may never have been sent. */
  isUnsent?: boolean
}

/** A chat message that hasn't come back from the exchange yet. Its times are the exchange's. */
export interface PendingMessage {
  orderNo: string
  /** Two members may use one phone, and may even trade with each other. */
  fromUid: string
  text: string
  sentAt: number
  /** An equal message from before this time is another one. */
  after: number
}

/** Values that pages store in their web view, out of the shell's reach. `deviceStorage` holds those that both use. */
export const viewStorage = {
  /** The last known settings, used until the shell has sent them. */
  confirmsOrders: storedValue('order_confirm', confirms),
  confirmsClosings: storedValue('shi_jia_quan_ping_confirm', confirms),

  /** Lets a guest continue after leaving the page to read the code. */
  startedLogin: storedValue('ENTRANCE_BEGUN', record<StartedLogin>()),

  openedPacketCode: storedValue('RD_CODE', text),
  /** Passed to the page that confirms the order. */
  deskOrder: storedValue('CTC_CONFIRM_DATA', record()),
  /** Passed to the page with the deposit address. */
  depositCoin: storedValue('DEPOSIT_COIN', record<{ unit: string; networks: CoinNetwork[] }>()),
  /** Passed from the list to the page of the ad. */
  tappedAd: storedValue('C2C_KNOWN_AD', record<Ad>()),
  /** Passed between the pages of the identity form. */
  person: storedValue('KYC_PERSON', record<Record<'name' | 'surname' | 'idCard' | 'member', string>>()),
  /** The list that an order was opened from. Pages opened before an update still read it. */
  tradeListTab: storedValue('C2C_ORDER_PAGE_TYPE', text),
  /** Each names its order and its member, so they stay after a logout. */
  pendingMessages: storedValue('C2C_PHRASES', list<PendingMessage>()),
  showsOwnAds: storedValue('C2C_ACTIVE_TAB', yesOrNo(false)),
  marketVisits: storedValue('C2C_POPUP_NUMBER', number),
}

export const seenTour = (key: string) => storedValue(key, yesOrNo(false))

export const storedTexts = (langCode: string) => storedValue(`quon_m_${langCode}`, text)
