import type { OwnAd } from '@common/records/c2c/ads'
import { nextTick } from 'vue'
import { expect, test } from 'vitest'
import { testPage } from '../../../testing'
import { useChanges } from './useOwnAds'

const ad = { advertiseNo: 'A7', advertiseStatus: true } as OwnAd

/** Says yes to whatever is asked. */
async function agree() {
  await nextTick()
  const buttons = [...document.querySelectorAll('button')]
  buttons.at(-1)?.click()
}

test.each([
  ['is still on the market', true, ['detail', 'off-or-put']],
  ['was taken off it on another phone', false, ['detail']],
])('an ad that %s is turned over only when it has to be', async (_, advertiseStatus, asked) => {
  const requests = testPage(() => ({ body: { code: 0, data: { ...ad, advertiseStatus } } }))
  let hasHeard = false
  const { change } = useChanges(() => (hasHeard = true))
  const done = change(ad, 'offline')
  await agree()
  await done
  expect(requests.map(({ url }) => new URL(url).pathname.split('/').at(-1))).toEqual(asked)
  expect(hasHeard).toBe(true)
})
