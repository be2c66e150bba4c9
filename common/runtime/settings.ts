/** Addresses and keys of one deployment. The app's server writes them into every page. */
export interface Settings {
  /** The interchangeable addresses of the exchange, without a trailing "/". The last one is the default. */
  lines: string[]
  platform: string
  /** The object store, with a trailing "/". */
  objectStore: string
  reports: string
  /** Looks up the country of an IP address. */
  countries: string
  /** Serves the texts of the web app. */
  dictionary: string
  /** Where share links lead. */
  shareSite: string
  helpSite: string
  community: { twitter: string; telegram: string; facebook: string }
  c2cSocket: string
  /** 16 characters: the key of merchant payment codes. */
  paySignKey: string
  /** Two outside sites. Network reports compare latencies with theirs. */
  referenceSites: { domestic: string; international: string }
  /** The name of the site that the descriptions of coins come from. The app shows its own name instead. */
  coinDataSite: string
  /** Hosts of the company. Of outside pages, only these may hand a session to the app. */
  ownSites: string[]
  /** Keys of outside services. An empty one disables its service. */
  analyticsKey: string
  errorReporting: string
  captcha: { script: string; clientId: string }
  customerService: { script: string; enterprise: string }
}

/** In settings, a placeholder for the host under which the visitor has opened the page. */
export const thisHost = 'here.invalid'

export function readSettings(page: Document = document): Settings {
  const text = page.getElementById('settings')?.textContent
  if (!text) throw new Error('the page has no settings')
  return JSON.parse(text.replaceAll(thisHost, page.location.hostname)) as Settings
}

/** Replaces the name of the site that a text comes from with the app's. */
export function withOwnName(text: string): string {
  const { coinDataSite } = readSettings()
  return coinDataSite ? text.replaceAll(coinDataSite, 'Tarvello') : text
}
