/*
 * Builds the client's settings from the host name and the opened ports, so that its services and
 * outside sites lead to this exchange. Apart from the lines and the chat socket, the addresses
 * share the platform's port and differ by path.
 */
import type { Settings } from '@common/runtime/settings'
import type { Ports } from './ports'

export const paySignKey = 'practice-pay-key'

export function settingsAt(hostname: string, ports: Pick<Ports, 'lines' | 'platform'>): Settings {
  // An IPv6 address needs brackets before a port can follow: '::1' becomes '[::1]'. One that has
  // them is kept.
  const name = hostname.includes(':') && !hostname.startsWith('[') ? `[${hostname}]` : hostname
  const home = `http://${name}:${ports.platform}`
  // The object store ends with a slash because paths such as 'uploads' are appended directly. The
  // chat uses the last line, so `lines` mustn't be empty.
  return {
    lines: ports.lines.map((port) => `http://${name}:${port}`),
    platform: home,
    objectStore: `${home}/objects/`,
    reports: home,
    countries: `${home}/IPCountry`,
    dictionary: home,
    shareSite: `${home}/sites/share`,
    helpSite: `${home}/sites/help`,
    community: {
      twitter: `${home}/sites/community/Twitter`,
      telegram: `${home}/sites/community/Telegram`,
      facebook: `${home}/sites/community/Facebook`,
    },
    c2cSocket: `ws://${name}:${ports.lines.at(-1)}/ws-ctc-chat`,
    paySignKey,
    referenceSites: {
      domestic: `${home}/sites/domestic`,
      international: `${home}/sites/international`,
    },
    coinDataSite: '',
    ownSites: [],
    analyticsKey: '',
    errorReporting: '',
    captcha: { script: `${home}/captcha.js`, clientId: '00000000000000000000000000000001' },
    customerService: { script: `${home}/support/chat.js`, enterprise: '00000000000000000000000000000001' },
  }
}
