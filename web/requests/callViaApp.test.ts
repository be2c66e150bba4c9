/*
 * Compares the two ways a call can take, directly or through the app, and expects the same fields
 * and refusals from both. The page pretends to run in the app and collects what it posts; only
 * endpoints with `tracking` go that way, and only with a session.
 */
import { form } from '@common/backend/endpoint'
import { expect, test, vi } from 'vitest'
import { testPage } from '../testing'
import { call } from './callViaApp'
import { keepSession } from './session'

/**
 * Mocks are moved above the imports, so what they use has to be hoisted too.
 */
const log = vi.hoisted(() => ({ posted: [] as { action: string; id?: string; fields?: object }[] }))
vi.mock('@kit/page', async (importOriginal) => ({
  ...(await importOriginal<object>()),
  isInApp: true,
  post: (message: { action: string }) => void log.posted.push(message),
}))

test('sends the same fields through the app as directly', async () => {
  const requests = testPage(() => ({ body: { code: 0 } }))
  keepSession({ token: 'T', id: 42 })
  const fields = { name: 'Ann', remark: '', picture: null, limit: 0 }
  await call(form<object>('/change'), fields)
  // Not awaited, because no app answers here and the promise stays open.
  void call(form<object>('/change', { tracking: 'once' }), fields)
  expect(await requests[0]?.text()).toBe('name=Ann&limit=0')
  expect(log.posted).toContainEqual(
    expect.objectContaining({ action: 'sendMoney', fields: { name: 'Ann', limit: 0 } }),
  )
})

test('gives refusals through the app the same text as direct ones', async () => {
  const refusal = { code: 500, msg: 'FAILED', message: 'Sold out' }
  testPage(() => ({ body: refusal }))
  keepSession({ token: 'T', id: 42 })
  expect(await call(form('/change'))).toMatchObject({ msg: 'Sold out' })
  const response = call(form('/change', { tracking: 'once' }))
  const { id } = log.posted.at(-1) ?? {}
  // Plays the app's answer; the id leads it to the waiting call.
  Reflect.get(window, 'moneySent')({ ...refusal }, id)
  expect(await response).toMatchObject({ msg: 'Sold out' })
})
