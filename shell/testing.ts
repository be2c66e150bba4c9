import { deviceStorage } from '@common/runtime/deviceStorage'
import type { Settings } from '@common/runtime/settings'
import { invalidateReads } from '@common/backend/readRequests'
import { bus, closePopups, usePhone } from '@kit'
import { testPhone, type TestPhone, type TestPhoneOptions, type TestSocket } from '@kit/testing'
import { createPinia, setActivePinia } from 'pinia'
import { startRuntime } from './realtime/runtime'
import { setRepeatDialog, resetOutbox } from './requests/outbox'
import { useUserStore } from './session/user'

const lines = ['a', 'b', 'c', 'd', 'e'].map((name) => `https://${name}.lines.test`)

export const testSettings: Settings = {
  lines,
  platform: 'https://platform.test',
  objectStore: 'https://objects.test/',
  reports: 'https://reports.test',
  countries: 'https://countries.test',
  dictionary: 'https://dictionary.test',
  shareSite: 'https://share.test',
  helpSite: 'https://help.test',
  community: { twitter: '', telegram: '', facebook: '' },
  c2cSocket: 'wss://c2c.test/ws-ctc-chat',
  paySignKey: '0123456789abcdef',
  referenceSites: { domestic: 'https://near.test', international: 'https://far.test' },
  coinDataSite: '',
  ownSites: ['own.test'],
  analyticsKey: '',
  errorReporting: '',
  captcha: { script: '', clientId: '' },
  customerService: { script: '', enterprise: '' },
}

/**
 * A native half for a test: a phone in memory, settings and an empty store. `restore()` of `start.ts` then takes up
 * what `stored` holds, and brings the texts.
 */
export function testShell(options: TestPhoneOptions & { settings?: Partial<Settings> } = {}): TestPhone {
  const script =
    document.getElementById('settings') ?? document.head.appendChild(document.createElement('script'))
  script.id = 'settings'
  script.setAttribute('type', 'application/json')
  script.textContent = JSON.stringify({ ...testSettings, ...options.settings })

  // What a start listens to.
  bus.off('tokenExpired')
  bus.off('sessionGone')
  bus.off('money_moved')
  bus.off('lineMoved')
  setActivePinia(createPinia())
  invalidateReads() // no answer of an earlier test serves this one
  const phone = testPhone(options)
  usePhone(phone)
  startRuntime()
  resetOutbox()
  return phone
}

/** Logs a member in. As in the app, this closes the pop-ups of another one. */
export function logInAs(id: number): void {
  closePopups()
  deviceStorage.memberId.set(String(id))
  useUserStore().setQuonUserInfo({ id })
}

/** The user wants whatever they are asked about once more. Gives how often they were asked since the last time. */
export function countRepeatQuestions(): () => number {
  let count = 0
  setRepeatDialog(async () => (count++, true))
  return () => [count, (count = 0)][0] ?? 0
}

/** Lets the exchange say something about a topic, over the latest connection of its market. */
export function sayOf(phone: TestPhone, topic: string, body: unknown): void {
  const frame = `MESSAGE\ndestination:${topic}\n\n${JSON.stringify(body)}\0`
  phone.sockets
    .last(topic.startsWith('/topic/swap') ? 'swap-ws' : 'market-ws')
    .message(`a${JSON.stringify([frame])}`)
}

/** The topics that a connection follows now. */
export function topicsOf({ sent }: TestSocket): string[] {
  const topics = new Map<string, string>()
  for (const text of sent) {
    const [frame = ''] = JSON.parse(text)
    const id = /\nid:(.*)/.exec(frame)?.[1] ?? ''
    if (frame.startsWith('SUBSCRIBE')) topics.set(id, /destination:(.*)/.exec(frame)?.[1] ?? '')
    if (frame.startsWith('UNSUBSCRIBE')) topics.delete(id)
  }
  return [...topics.values()]
}
