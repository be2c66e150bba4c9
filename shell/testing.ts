/*
 * Sets up the shell for tests without a real phone or server. A test first calls `testShell`,
 * which writes the settings into the page, drops what an earlier test left behind and starts the
 * runtime on a test phone. The other helpers then act on that state: they log a member in, answer
 * repeat questions, and play the server's side of the sockets or read what was sent to it.
 */
import { setRepeatDialog } from '@common/async/outcome'
import { deviceStorage } from '@common/runtime/deviceStorage'
import type { Settings } from '@common/runtime/settings'
import { invalidateReads } from '@common/backend/readRequests'
import { bus, closePopups, usePhone } from '@kit'
import { testPhone, type TestPhone, type TestPhoneOptions, type TestSocket } from '@kit/testing'
import { createPinia, setActivePinia } from 'pinia'
import { startRuntime } from './realtime/runtime'
import { resetOutbox } from './requests/outbox'
import { useUserStore } from './session/user'

/**
 * The .test domain is reserved, so a request that slips past the test phone reaches no real
 * server.
 */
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

/** Call `restore()` to load the texts and what `stored` contains. */
export function testShell(options: TestPhoneOptions & { settings?: Partial<Settings> } = {}): TestPhone {
  // Reuses the element of an earlier call, so the page holds one settings script and the newest
  // values replace the old.
  const script =
    document.getElementById('settings') ?? document.head.appendChild(document.createElement('script'))
  script.id = 'settings'
  script.setAttribute('type', 'application/json')
  // The merge is shallow: a test that overrides a nested entry such as `captcha` must give all of
  // it.
  script.textContent = JSON.stringify({ ...testSettings, ...options.settings })

  // Listeners of an earlier start.
  bus.off('tokenExpired')
  bus.off('sessionGone')
  bus.off('money_moved')
  bus.off('lineMoved')
  // Stores live in the active Pinia, so a new one makes each of them start from its initial state.
  setActivePinia(createPinia())
  invalidateReads() // shared with an earlier test
  const phone = testPhone(options)
  usePhone(phone)
  startRuntime()
  resetOutbox()
  return phone
}

/** As in the app, closes the pop-ups of another member. */
export function logInAs(id: number): void {
  closePopups()
  deviceStorage.memberId.set(String(id))
  useUserStore().setQuonUserInfo({ id })
}

/** Agrees to each repetition. The returned function counts the questions since its last call. */
export function countRepeatQuestions(): () => number {
  // Shared by the dialog and the returned function: after two questions that function gives 2,
  // then 0 until another is asked.
  let count = 0
  setRepeatDialog(async () => (count++, true))
  // The array takes the old count before its second element resets it, so [0] is the value from
  // before the reset.
  return () => [count, (count = 0)][0] ?? 0
}

/**
 * Delivers a message as the server would: a STOMP frame, ended by a NUL, inside the "a[...]" array
 * in which SockJS wraps messages. The topic decides which socket gets it, and the last one opened
 * under that name is used.
 */
export function sayOf(phone: TestPhone, topic: string, body: unknown): void {
  const frame = `MESSAGE\ndestination:${topic}\n\n${JSON.stringify(body)}\0`
  phone.sockets
    .last(topic.startsWith('/topic/swap') ? 'swap-ws' : 'market-ws')
    .message(`a${JSON.stringify([frame])}`)
}

/**
 * Replays the sent frames in order, so the result is what is still subscribed, not all that ever
 * was. Topics are kept by subscription id because an UNSUBSCRIBE is matched by its id alone; two
 * ids on one topic list it twice.
 */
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
