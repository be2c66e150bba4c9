import { mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { h } from 'vue'
import { testPage } from '../../testing'
import { useVersion } from './useVersion'

test('the platform is asked about the version on this phone, and says when there is a newer one', async () => {
  const answers = [{ code: 500 }, { code: 200, data: { dodu: true } }]
  const requests = testPage(({ url }) => (url.endsWith('/api/dodu') ? { body: answers.shift() } : undefined))
  const view = mount({
    setup() {
      const { version, isOutdated } = useVersion()
      return () => h('p', `${version.value} ${isOutdated.value}`)
    },
  })
  expect(requests).toEqual([])
  const tell = () => void Reflect.get(window, 'checkVersion')('3.20.0')
  tell()
  await vi.waitFor(() => expect(answers).toHaveLength(1))
  expect(view.text()).toBe('3.20.0 false')
  tell()
  await vi.waitFor(() => expect(view.text()).toBe('3.20.0 true'))
  expect(requests[0]?.headers.get('app-version')).toBe('3.20.0')
  expect(requests[0]?.headers.get('app-id')).toBe('__UNI__D41E8B3')
})
