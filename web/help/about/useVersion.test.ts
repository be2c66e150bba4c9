/*
 * Plays the app's part by calling the exposed `checkVersion`, and follows the version through the
 * request to the view.
 */
import { mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { h } from 'vue'
import { testPage } from '../../testing'
import { useVersion } from './useVersion'

test('reports an outdated version when the platform has a newer one', async () => {
  // The first check fails and must leave `isOutdated` false; the second one succeeds and sets it.
  const responses = [{ code: 500 }, { code: 200, data: { dodu: true } }]
  const requests = testPage(({ url }) =>
    url.endsWith('/api/dodu') ? { body: responses.shift() } : undefined,
  )
  const view = mount({
    setup() {
      const { version, isOutdated } = useVersion()
      return () => h('p', `${version.value} ${isOutdated.value}`)
    },
  })
  // Mounting alone requests nothing, as the version has to come from the app first.
  expect(requests).toEqual([])
  const sendVersion = () => void Reflect.get(window, 'checkVersion')('3.20.0')
  sendVersion()
  await vi.waitFor(() => expect(responses).toHaveLength(1))
  expect(view.text()).toBe('3.20.0 false')
  sendVersion()
  await vi.waitFor(() => expect(view.text()).toBe('3.20.0 true'))
  expect(requests[0]?.headers.get('app-version')).toBe('3.20.0')
  expect(requests[0]?.headers.get('app-id')).toBe('__UNI__D41E8B3')
})
