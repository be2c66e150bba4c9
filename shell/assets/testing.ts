/*
 * Runs a composable inside a form page of a mounted test shell and hands its parts to the test.
 * `openForm` restores the session, logs in and installs the answers before it starts the screen,
 * and opens the form last. The setup function runs while the form's page is being created, and its
 * result travels back through a promise. The helpers it returns read the recorded requests and the
 * topmost popup or toast.
 */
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

/** Responses by a part of the address. `undefined` fails the request, a function can respond later. */
export type Answers = Record<string, object | ((request: SentRequest) => void) | undefined>

const security = {
  id: 1,
  phoneVerified: 1,
  emailVerified: 1,
  loginPwdFlag: true,
  allowWithdrawal: true,
  allowWithdrawalCountdown: 0,
}

export async function openForm<Parts extends object>(setup: () => Parts, answers: Answers) {
  const phone = testShell({ stored: { quon_lang_code: 'en_US' } })
  await restore()
  shownToast.value = undefined
  logInAs(1)
  // The test's answers are spread last, so a test can replace the security settings by using the
  // same key.
  const allAnswers: Answers = { '/uc/approve/security/setting': { code: 0, data: security }, ...answers }
  phone.http.onRequest = (request) => {
    // The first matching part wins. A part with the answer `undefined` fails its request, while a
    // request that matches no part stays pending.
    const [part, answer] = Object.entries(allAnswers).find(([part]) => request.url.includes(part)) ?? []
    if (typeof answer === 'function') answer(request)
    else if (answer) request.answer(answer)
    else if (part) request.fail()
  }

  const page = (setup: () => unknown) => async () => ({ default: defineComponent(() => (setup(), () => [])) })
  const otherPaths = [
    routes.money.withdrawn.path,
    routes.records.chain.path,
    popups.dialog.path,
    assetPopups.network.path,
  ]
  const home = routes.markets.home.path
  const form = routes.money.assets.path
  // Holds the resolver of the latest `open`. It has to be set before the page opens, because the
  // form's setup calls it.
  let opened: (parts: Parts) => void
  const open = () =>
    new Promise<Parts>((resolve) => {
      opened = resolve
      pages.open(form)
    })
  void startScreen({
    pages: {
      ...Object.fromEntries(otherPaths.map((path) => [path, page(usePage)])),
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
    open,
    logIn: logInAs,
    sent: (part: string) =>
      phone.http.requests.filter(({ url }) => url.includes(part)).map(({ body }) => body),
    keys: (part: string) => phone.http.requests.filter(({ url }) => url.includes(part)).map(({ key }) => key),
    shownText: () => topPopup()?.window.extras.commonContent ?? shownToast.value?.text,
    // Waits for a popup, since the code under test may still be on its way to it, then emits the
    // value under the popup's own event name and closes it.
    async answer(value: unknown) {
      await expect.poll(() => topPopup()).toBeDefined()
      const { eventName = '' } = topPopup()?.window.extras ?? {}
      bus.emit(String(eventName), value)
      topPopup()?.window.close()
    },
  }
}
