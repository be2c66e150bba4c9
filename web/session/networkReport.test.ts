/*
 * Runs both report actions of the root store against faked responses. The first line answers with
 * code 4000 and is still OK; the second answers 404, which is reported as a timeout and makes the
 * whole report slow.
 */
import { expect, test } from 'vitest'
import { useRootStore } from './rootStore'
import { testPage } from '../testing'

test('reports the latency and the state of each line', async () => {
  const requests = testPage(({ url }) => {
    if (url.startsWith('https://a.')) return { body: { code: 4000 } }
    return url.startsWith('https://b.') ? { body: 'not found', status: 404 } : { body: '' }
  })
  await useRootStore().postLog({ point: 'Here' })
  const report = await requests.at(-1)?.json()
  expect(report).toMatchObject({ type: 1, point: 'Here', is_slow: 1, is_login: 0 })
  expect(JSON.parse(report.result)).toEqual({
    line1: expect.stringMatching(/^\d+ ms$/),
    line1_data: 'OK',
    line2: 'timeout',
  })

  testPage()
  // There is nothing to compare: the test fails if this promise rejects.
  await useRootStore().postLogError({ point: 'Here', error: 'lost report' })
})
