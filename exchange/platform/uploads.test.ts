// @vitest-environment node
import { account } from '@common/backend/account'
import type { UploadSignature } from '@common/records/wallets'
import { afterAll, expect, test } from 'vitest'
import { exchangeForTests } from '../testing'

/**
 * The tests share this exchange, its clock and its stored files. Uploads that succeed therefore
 * use different names, and each test that needs a signature asks for a new one, so moving the
 * clock in one case doesn't spoil the next.
 */
const { exchange, clock, ask, logIn, line } = await exchangeForTests()
afterAll(() => exchange.stop())
const session = await logIn()

/**
 * Spaces pad the text to 200,000 characters, hence the trim() wherever it is read back. Calls with
 * the same arguments yield the same bytes, which the test of repeated uploads relies on.
 */
const picture = (type = 'image/png', text = 'picture') =>
  new File([text.padEnd(200_000)], 'cat.png', { type })

async function signature(): Promise<UploadSignature> {
  const { data } = await ask(account.uploadSignature, { dir: 'Photo_Common' }, session)
  return data as UploadSignature
}

function upload({ accessid, policy, signature, host }: UploadSignature, key: string, file = picture()) {
  const form = new FormData()
  const fields = { OSSAccessKeyId: accessid, policy, Signature: signature, key, success_action_status: '200' }
  for (const [name, value] of Object.entries(fields)) form.append(name, value)
  form.append('file', file)
  return fetch(host, { method: 'POST', body: form })
}

test('serves an uploaded picture publicly', async () => {
  const signed = await signature()
  expect((await upload(signed, `${signed.dir}cat.png`)).status).toBe(200)
  const read = await fetch(`${signed.host}/${signed.dir}cat.png`)
  expect([(await read.text()).trim(), read.headers.get('content-type')]).toEqual(['picture', 'image/png'])
})

test('never overwrites a file, but accepts the same one again', async () => {
  const signed = await signature()
  const key = `${signed.dir}payee.png`
  expect((await upload(signed, key)).status).toBe(200)
  // Same name, other bytes: the hash differs from the remembered one. The next upload repeats the
  // first file and is accepted.
  expect((await upload(signed, key, picture('image/png', 'stranger'))).status).toBe(409)
  expect((await upload(signed, key)).status).toBe(200)
  expect((await (await fetch(`${signed.host}/${key}`)).text()).trim()).toBe('picture')
})

// The second case fails on the prefix of the key. The third has the right prefix but leaves
// '../1/a.png', whose slashes the name pattern rejects. The capitals in 'image/SVG+xml' require a
// type check that ignores case.
test.each<[string, (signed: UploadSignature) => Promise<Response>]>([
  ['a made-up signature', (signed) => upload({ ...signed, signature: 'x' }, `${signed.dir}a.png`)],
  ['the folder of another member', (signed) => upload(signed, 'Photo_Common/1/a.png')],
  ['a way out of the folder', (signed) => upload(signed, `${signed.dir}../1/a.png`)],
  ['a page that could run', (signed) => upload(signed, `${signed.dir}a.html`, picture('text/html'))],
  ['a drawing that could run', (signed) => upload(signed, `${signed.dir}a.png`, picture('image/SVG+xml'))],
  [
    'an old signature',
    (signed) => {
      // Eleven minutes exceed the ten that a signature lasts. It was issued before this step.
      clock.advance(11 * 60_000)
      return upload(signed, `${signed.dir}a.png`)
    },
  ],
])('refuses %s', async (_, send) => {
  expect((await send(await signature())).status).toBe(403)
})

test('accepts pictures through the exchange as well', async () => {
  const form = new FormData()
  form.append('file', picture())
  const headers = { 'x-auth-token': session.token }
  const response = await fetch(line + account.uploadImage.path, { method: 'POST', headers, body: form })
  // The answer is the address of the picture, which is read without the session token.
  const { data } = (await response.json()) as { data: string }
  expect((await (await fetch(data)).text()).trim()).toBe('picture')
})
