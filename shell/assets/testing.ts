import { routes } from '@common/routes'
import { bus, pages, startScreen, usePage } from '@kit'
import { shownToast } from '@kit/screen/notices'
import { topPopup } from '@kit/screen/popups'
import Screen from '@kit/screen/Screen.vue'
import type { SentRequest } from '@kit/testing'
import { mount } from '@vue/test-utils'
import { expect, onTestFinished } from 'vitest'
import { defineComponent } from 'vue'
import { restore } from '../session/restore'
import { logInAs, testShell } from '../testing'
import { popups } from '../views/popups'
import { assetPopups } from './popups'

/** What the exchange says, by a part of the address: nothing is no answer, and a function answers when it likes. */
export type Answers = Record<string, object | ((request: SentRequest) => void) | undefined>

const security = {
  id: 1,
  phoneVerified: 1,
  emailVerified: 1,
  loginPwdFlag: true,
  allowWithdrawal: true,
  allowWithdrawalCountdown: 0,
}

/** A page that a member with money has opened from the home page. `setup` gives what the test uses of it. */
export async function openForm<Parts extends object>(setup: () => Parts, answers: Answers) {
  const phone = testShell({ stored: { quon_lang_code: 'en_US' } })
  await restore()
  shownToast.value = undefined
  logInAs(1)
  const known: Answers = { '/uc/approve/security/setting': { code: 0, data: security }, ...answers }
  phone.http.onRequest = (request) => {
    const [part, answer] = Object.entries(known).find(([part]) => request.url.includes(part)) ?? []
    if (typeof answer === 'function') answer(request)
    else if (answer) request.answer(answer)
    else if (part) request.fail()
  }

  const page = (setup: () => unknown) => async () => ({ default: defineComponent(() => (setup(), () => [])) })
  const others = [
    routes.money.withdrawn.path,
    routes.records.chain.path,
    popups.dialog.path,
    assetPopups.network.path,
  ]
  const home = routes.markets.home.path
  const form = routes.money.assets.path
  let opened: (parts: Parts) => void
  const open = () =>
    new Promise<Parts>((resolve) => {
      opened = resolve
      pages.open(form)
    })
  void startScreen({
    pages: {
      ...Object.fromEntries(others.map((path) => [path, page(usePage)])),
      [home]: page(usePage),
      [form]: page(() => opened(setup())),
    },
    tabs: [{ path: home, text: '', icon: '', selectedIcon: '' }],
  })
  const screen = mount(Screen)
  onTestFinished(() => screen.unmount())
  const parts = await open()

  return {
    ...parts,
    phone,
    /** The same form, opened anew. */
    open,
    logIn: logInAs,
    /** What has left the phone for this address. */
    sent: (part: string) =>
      phone.http.requests.filter(({ url }) => url.includes(part)).map(({ body }) => body),
    /** By which names the exchange knows these orders. */
    keys: (part: string) => phone.http.requests.filter(({ url }) => url.includes(part)).map(({ key }) => key),
    /** The latest that the member was told, in a dialog or above the page. */
    told: () => topPopup()?.window.extras.commonContent ?? shownToast.value?.text,
    /** Answers the question that is asked. */
    async answer(value: unknown) {
      await expect.poll(() => topPopup()).toBeDefined()
      const { eventName = '' } = topPopup()?.window.extras ?? {}
      bus.emit(String(eventName), value)
      topPopup()?.window.close()
    },
  }
}
