/*
 * Follows logins through `startSession` and checks what is left on the device, in the web cookies,
 * in the user store and on the open pages. The member's record is the gate: until it arrives, the
 * new token is only in the request's header, and if it doesn't arrive, an existing session stays
 * as it was. The tests answer that request by hand, through `http.onRequest`, or not at all.
 * Several of them log out and in again, because what is removed depends on who comes next.
 */
import { bus, createPopup, isCovered, pages, startScreen, webCookies, type EmbeddedView } from '@kit'
import Screen from '@kit/screen/Screen.vue'
import type { SentRequest } from '@kit/testing'
import { mount } from '@vue/test-utils'
import { expect, onTestFinished, test, vi } from 'vitest'
import { h } from 'vue'
import { useUserStore } from './user'
import { testShell } from '../testing'
import { endSession } from './endSession'
import { syncSession, startSession } from './startSession'

const member = { id: 7, uid: 'U7', username: 'anna@example.com' }
/**
 * The id and key belong to an earlier session and must be replaced or removed. The other two
 * records must survive a login of member 7.
 */
const stored = { quon_id: '1', quon_key: 'old key', RD_ID: 'packet', USER_7_HOME_SWITCH: 0 }

test('emits the login event after the member’s data is stored', async () => {
  const { http, storage } = testShell({ stored })
  const user = useUserStore()
  user.setServiceList([{ code: 'kyc', needLogin: true }]) // of the member before
  const seen: unknown[] = []
  // Reads the state at the moment of the event. If the event came before the saving, the record
  // would be missing here.
  const stop = bus.on('quon_login', () => seen.push(storage.get('quon_user'), user.isLoggedIn))

  const started = startSession({ token: 'T', id: '7', key: 'K' })
  // The request has gone out with the new token while the device still has none.
  expect([storage.get('quon_token'), http.last('my-info').headers['x-auth-token']]).toEqual(['', 'T'])
  http.last('/uc/member/my-info').answer({ code: 0, data: member })
  expect(await started).toBe(true)
  stop()

  expect(seen).toEqual([JSON.stringify(member), true])
  expect(user.serviceList).toEqual(user.defaultList)
  // A login first switches this on; the 0 stored for member 7 is restored afterwards and wins.
  expect(user.addHomeService).toBe(false)
  expect(storage.all()).toMatchObject({ quon_token: 'T', tarv_lumo_token: 'T', quon_id: '7', quon_key: 'K' })
  expect(webCookies.get('quon_token')).toBe('T')
  expect(storage.get('RD_ID')).toBe('packet') // until it is paid out
  expect(http.last('/user/add').body).not.toHaveProperty('password')

  webCookies.set('quon_token', 'T', 30)
  endSession()
  expect(
    Object.keys(storage.all()).filter((key) => /^(quon_(token|id|key|user)|tarv_lumo|web:)/.test(key)),
  ).toEqual([])
  expect(user.isLoggedIn).toBe(false)
})

test('removes drafts at logout, and searches when another member logs in', async () => {
  // The first two are drafts, which a logout removes. The two searches stay until a member with
  // another id logs in.
  const stored = {
    withdraw_address: 'bc1',
    trade_break: '{}',
    search_history_list: '[]',
    coin_search_history: 'BTC',
  }
  const { http, storage } = testShell({ stored: { quon_token: 'T', ...stored } })
  const logIn = async (id: number) => {
    // Each request gets the same answer, and the id also appears in the token, so a header shows
    // whose session sent it.
    http.onRequest = ({ answer }) => answer({ code: 0, data: { ...member, id } })
    await startSession({ token: `T${id}` })
  }
  const remaining = () => Object.keys(stored).filter((key) => storage.get(key))
  // No last member is recorded yet, so this login has no reason to remove the searches.
  await logIn(7)
  endSession()
  expect(remaining()).toEqual(['search_history_list', 'coin_search_history'])
  await logIn(7)
  expect(remaining()).toEqual(['search_history_list', 'coin_search_history'])
  endSession()
  // The recorded last member is '7', which differs from '8', so the searches go now.
  await logIn(8)
  expect(remaining()).toEqual([])

  // Logs in over a member who hasn't logged out. Other tabs never see the phone without a session.
  for (const [key, text] of Object.entries(stored)) storage.set(key, text)
  // Restored tabs treat an empty token as the end of the session, so the old token must be
  // overwritten, not removed first.
  const remove = vi.spyOn(storage, 'remove')
  await logIn(9)
  expect(remaining()).toEqual([])
  expect(remove.mock.calls.flat()).not.toContain('quon_token')
  // The logout of member 8 is sent before the new token is stored; afterwards it would carry T9
  // and end the new session.
  expect(http.last('/uc/loginout').headers['x-auth-token']).toBe('T8')
  expect(storage.get('quon_token')).toBe('T9')
})

test('removes what another member has opened or entered, but keeps it for the same one', async () => {
  const { http } = testShell()
  const [form, login, dialog] = ['/form', '/login', '/dialog']
  const input = { render: () => h('input') }
  void startScreen({
    pages: Object.fromEntries([form, login, dialog].map((path) => [path, async () => ({ default: input })])),
    tabs: [{ path: form, text: '', icon: '', selectedIcon: '' }],
  })
  const screen = mount(Screen)
  onTestFinished(() => screen.unmount())
  const logIn = async (id: number) => {
    // `startSession` notes the page that is open when it is called and passes it to `clearPages`,
    // so the login page has to be opened first.
    pages.open(login)
    http.onRequest = ({ answer }) => answer({ code: 0, data: { ...member, id } })
    await startSession({ token: `T${id}` })
    pages.back()
  }
  const entered = () => screen.find('input').element.value
  await logIn(7)
  // Pages load asynchronously, so the input appears only some time after the login.
  await expect.poll(() => screen.find('input').exists()).toBe(true)
  await screen.find('input').setValue('20')
  createPopup(dialog).show()
  endSession()
  // The owner of the pages outlasts the logout. It is still 7, so the input and the popup stay;
  // with id 8 below both are cleared.
  await logIn(7)
  expect([entered(), isCovered()]).toEqual(['20', true])
  endSession()
  await logIn(8)
  await expect.poll(entered).toBe('')
  expect(isCovered()).toBe(false)
})

test('logs in although the first request for the member’s record fails', async () => {
  const { http } = testShell({ stored })
  let lost = 0
  http.onRequest = (request) => {
    // The platform's requests get no answer at all, yet the login succeeds: `startSession` doesn't
    // wait for them.
    if (!request.url.includes('my-info')) return
    // `lost` is 0 for the first request, which fails, and 1 for the second, which is answered.
    // That second one is the single retry.
    if (lost++) request.answer({ code: 0, data: member })
    else request.fail()
  }
  expect(await startSession({ token: 'T' })).toBe(true)
})

test.each([
  ['refused', (question: SentRequest) => question.answer({ code: 5 })],
  ['answered with junk', (question: SentRequest) => question.answer({ code: 0, data: 'junk' })],
  ['lost', (question: SentRequest) => question.fail()],
])('when the member’s record is %s, no session starts', async (_, respond) => {
  const { http, storage } = testShell({ stored })
  // Each attempt gets the same response, so the retry of a lost request is lost too.
  http.onRequest = respond
  const onLogin = vi.fn()
  const stop = bus.on('quon_login', onLogin)
  expect(await startSession({ token: 'T' })).toBe(false)
  stop()
  expect(http.last('my-info').query.get('v')).toMatch(/^\d+$/)
  expect(onLogin).not.toHaveBeenCalled()
  const left = ['quon_token', 'tarv_lumo_token', 'quon_id', 'quon_key']
  // Nobody was logged in, so the earlier id and key are removed as well. With a member logged in,
  // as in the next test, they stay.
  expect(left.map((key) => storage.get(key))).toEqual(['', '', '', ''])
})

test('keeps the current session when another login fails', async () => {
  const { http, storage } = testShell({ stored: { quon_token: 'old', quon_id: '7', quon_key: 'old key' } })
  // Together with the stored token this makes the member logged in, which is what keeps the failed
  // login from dropping the session.
  useUserStore().setQuonUserInfo(member)
  http.onRequest = ({ answer }) => answer({ code: 5 })
  expect(await startSession({ token: 'T' })).toBe(false)
  expect([storage.get('quon_token'), storage.get('quon_key')]).toEqual(['old', 'old key'])
})

test('removes a session from web views that the app doesn’t have', () => {
  testShell()
  // Only the two methods that `syncSession` calls. The cookie method writes to the shared cookies,
  // so the check at the end would notice a cookie set by mistake.
  const view = { setSession: vi.fn(), setCookie: webCookies.set }
  webCookies.set('quon_token', 'T', 30) // left by an aborted login
  syncSession(view as unknown as EmbeddedView)
  // Without a token on the device the view gets an empty value, which overwrites one that it may
  // still hold.
  expect(view.setSession).toHaveBeenCalledWith('quon_token', '')
  expect(webCookies.get('quon_token')).toBe('')
})
