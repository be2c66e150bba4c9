import { expect, test } from 'vitest'
import { openScreen, testPage } from '../../../testing'
import { useProfile } from './useProfile'

test('a name that is refused, since one from another phone is being looked at, is not told as sent', async () => {
  testPage(({ url }) => ({
    body: url.includes('/edit-nickname') ? { code: 1 } : { code: 0, data: { auditStatus: 1 } },
  }))
  const { rename } = openScreen(useProfile)
  expect(await rename('Anna')).toBe(false)
})
