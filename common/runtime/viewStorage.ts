import { confirms, storedValue, list, number, record, text, yesOrNo } from './deviceStorage'
import type { Ad } from '../records/c2c/ads'
import type { CoinNetwork } from '../records/wallets'
import type { Country } from '../records/member'

/** A guest registers (1), has forgotten his password (2) or logs in (3), and a code was sent to him. */
export interface Begun {
  flow: 1 | 2 | 3
  kind: 'phone' | 'mail'
  /** As he has typed it. */
  name: string
  country?: Country
  invitation?: string
  /** That of the link which he has followed; he may have typed another one. */
  linked?: string
  sentAt: number
  isUsed?: boolean
  /** It was asked for, and maybe never sent. */
  isUnsent?: boolean
}

/** A phrase that somebody has said in the chat of an order, until the exchange has brought it back. Its times are the exchange's. */
export interface SentPhrase {
  orderNo: string
  /** Two members may use one phone, and may even trade with each other. */
  fromUid: string
  text: string
  sentAt: number
  /** What was written by then isn't this one, even if it says the same. */
  after: number
}

/** What pages of the web half keep in their own view, where the app doesn't see it; `deviceStorage` holds what both know. */
export const viewStorage = {
  /** Settings as they were last known, until the device has answered. */
  confirmsOrders: storedValue('order_confirm', confirms),
  confirmsClosings: storedValue('shi_jia_quan_ping_confirm', confirms),

  /** A guest who has left to read his code, or has made a slip, goes on with it. */
  begun: storedValue('ENTRANCE_BEGUN', record<Begun>()),

  /** The code of a red packet, until its finder has logged in. */
  sentCode: storedValue('RD_CODE', text),
  /** An order at the desk, on its way to the page that confirms it. */
  deskOrder: storedValue('CTC_CONFIRM_DATA', record()),
  /** The coin that the member has chosen to pay in, on its way to the page with the address. */
  chosenCoin: storedValue('DEPOSIT_COIN', record<{ unit: string; networks: CoinNetwork[] }>()),
  /** The ad that was tapped in the list. */
  tappedAd: storedValue('C2C_KNOWN_AD', record<Ad>()),
  /** Whom the papers of a member are about, on the way from one page of their form to another. */
  person: storedValue('KYC_PERSON', record<Record<'name' | 'surname' | 'idCard' | 'member', string>>()),
  /** Which list of trades an order was opened from. */
  tradesShown: storedValue('C2C_ORDER_PAGE_TYPE', text),
  /** They belong to their orders and to who has said them, and stay after a log-out. */
  sentPhrases: storedValue('C2C_PHRASES', list<SentPhrase>()),
  showsOwnAds: storedValue('C2C_ACTIVE_TAB', yesOrNo(false)),
  visitsToMarket: storedValue('C2C_POPUP_NUMBER', number),
}

/** Was this tour of a screen seen to its end on this phone? */
export const seenTour = (key: string) => storedValue(key, yesOrNo(false))

/** The texts of a language as the service has last sent them. */
export const keptTexts = (langCode: string) => storedValue(`quon_m_${langCode}`, text)
