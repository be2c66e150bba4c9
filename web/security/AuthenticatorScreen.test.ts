/*
 * Walks through the setup of the authenticator on the mounted screen, then changes the user's
 * setting from outside and expects the screen to return to its beginning.
 */
import { webTexts } from '@common/texts/web'
import { flushPromises, mount } from '@vue/test-utils'
import { expect, test } from 'vitest'
import { useRootStore } from '../session/rootStore'
import { useUserStore } from '../session/userStore'
import { testPage } from '../testing'
import AuthenticatorScreen from './AuthenticatorScreen.vue'

test('starts again with the key after the authenticator was turned off', async () => {
  testPage(({ url }) => ({
    body: {
      code: 0,
      data: url.includes('/google/') ? { secret: 'ABCD', link: 'otpauth://' } : { googleStatus: 0 },
    },
  }))
  // Buttons are found by their English names.
  useRootStore().setLanguage(webTexts('en'))
  const screen = mount(AuthenticatorScreen, { attachTo: document.body })
  await flushPromises()
  const tap = async (name: string) => {
    const buttons = [...document.querySelectorAll('button')]
    // A button that isn't found is passed over silently; the check for the form input below then
    // fails.
    buttons.find(({ textContent }) => textContent?.trim() === name)?.click()
    await flushPromises()
  }
  await tap('Set up authenticator')
  await tap('Next')
  await tap("I've saved the key")
  expect(screen.find('form input').exists()).toBe(true)

  // Turned on, then off. The flush in between lets the screen react to each value, not just to the
  // last.
  for (const googleStatus of [1, 0] as const) {
    useUserStore().setSetting({ googleStatus })
    await flushPromises()
  }
  expect(screen.text()).toContain('No authenticator app yet?')
})
