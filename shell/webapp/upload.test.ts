import { beforeEach, expect, test } from 'vitest'
import { restore } from '../session/restore'
import { useRootStore } from '../session/root'
import { testShell } from '../testing'
import { upload } from './upload'

let device: ReturnType<typeof testShell>
beforeEach(async () => {
  device = testShell({ stored: { quon_token: 'T', quon_user: '{"id":7}' } })
  await restore()
})

test.each([
  ['the object store', () => 'https://objects.test/up', undefined],
  ['the exchange itself', () => `${useRootStore().exchangeUrl}/up`, 'T'],
])('an upload to %s has the session token %s', async (_, hostOf, token) => {
  const host = hostOf()
  const uploaded = upload(new File(['x'], 'cat.and.dog.png'), 'Photo_Common', new AbortController().signal)
  device.http.last('/uc/oss/signature').answer({
    code: 0,
    data: { host, dir: 'Photo/', accessid: 'A', policy: 'P', signature: 'S' },
  })
  await expect.poll(() => device.http.last(host)).toBeDefined()
  const { headers, body, answer } = device.http.last(host)
  expect(headers['x-auth-token']).toBe(token)
  expect(body).toMatchObject({
    OSSAccessKeyId: 'A',
    policy: 'P',
    Signature: 'S',
    success_action_status: '200',
  })
  answer('')
  expect(await uploaded).toEqual({ address: expect.stringMatching(/\/up\/Photo\/[\w-]{36}\.png$/) })
})

test('returns the reason of a refused upload', async () => {
  const uploaded = upload(new File(['x'], 'a.png'), 'Photo_Common', new AbortController().signal)
  device.http.last('/uc/oss/signature').answer({ code: 5, message: 'Not today' })
  expect(await uploaded).toEqual({ reason: 'Not today' })
})
