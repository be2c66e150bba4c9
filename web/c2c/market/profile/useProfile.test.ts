/*
 * Checks that a refused rename resolves to false, even though the profile loaded right after it
 * succeeds and reports an auditStatus of 1.
 */
import { expect, test } from 'vitest'
import { openScreen, testPage } from '../../../testing'
import { useProfile } from './useProfile'

test('reports a refusal when a name from another phone is under review', async () => {
  testPage(({ url }) => ({
    body: url.includes('/edit-nickname') ? { code: 1 } : { code: 0, data: { auditStatus: 1 } },
  }))
  const { rename } = openScreen(useProfile)
  expect(await rename('Anna')).toBe(false)
})
