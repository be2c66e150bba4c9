/** Addresses and keys of one deployment. The process that serves the app writes them into every page it serves. */
export interface Settings {
  /** The interchangeable addresses of the exchange, without a trailing "/". The last one is the default. */
  lines: string[]
  /** The platform back end. */
  platform: string
  /** The object store, with a trailing "/". */
  objectStore: string
  /** Takes the network reports. */
  reports: string
  /** Tells the country of an IP address. */
  countries: string
  /** Gives the web half its texts. */
  dictionary: string
  /** Share links lead here. */
  shareSite: string
  /** The outside help site. */
  helpSite: string
  /** Where the exchange talks to everybody. */
  community: { twitter: string; telegram: string; facebook: string }
  /** Socket of C2C notices and chats. */
  c2cSocket: string
  /** 16 characters: the key of merchant payment codes. */
  paySignKey: string
  /** Two outside sites whose latency a network report compares with. */
  referenceSites: { domestic: string; international: string }
  /** The name of the outside site that the descriptions of coins come from: the app puts its own in its place. */
  coinDataSite: string
  /** Hosts of the company's own sites, the only outside pages that may hand a session to the app. */
  ownSites: string[]
  /** Keys of outside services; an empty one switches its service off. */
  analyticsKey: string
  errorReporting: string
  captcha: { script: string; clientId: string }
  customerService: { script: string; enterprise: string }
}

/** Stands for the host that a page came from, whatever its visitor calls it. */
export const thisHost = 'here.invalid'

/** The settings of the page that this runs in. */
export function readSettings(page: Document = document): Settings {
  const text = page.getElementById('settings')?.textContent
  if (!text) throw new Error('this page was served without settings')
  return JSON.parse(text.replaceAll(thisHost, page.location.hostname)) as Settings
}

/** Texts that come from an outside site name it: the app puts its own name in its place. */
export function withOwnName(text: string): string {
  const { coinDataSite } = readSettings()
  return coinDataSite ? text.replaceAll(coinDataSite, 'Tarvello') : text
}
