import { flushPromises } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { testPage } from '../testing'
import { useVerification } from './useVerification'

const { post } = vi.hoisted(() => ({ post: vi.fn() }))
vi.mock('@kit/page', async (original) => ({ ...(await original<object>()), post }))

const country = { name: '日本', zhName: '日本', enName: 'Japan', areaCode: '81', twoCode: 'JP' }
const lost = undefined

/** Someone with a document of Japan, whose papers and record get these answers. */
async function verified(papers: object | undefined, record?: object) {
  const requests = testPage(({ url }) => {
    if (url.includes('/support/country')) return { body: { code: 0, data: [country] } }
    const answer = url.includes('/approve/kyc') ? papers : record
    return answer && { body: answer }
  })
  const verification = useVerification({ step: '1', twoCode: 'JP', cardType: '2' })
  Object.assign(verification.person, { name: 'Ann', surname: 'Lee', idCard: 'G1' })
  await verification.toGuide()
  Reflect.get(window, 'startCamera')()
  verification.keep('front', 'https://store.test/front.jpg')
  verification.keep('back', 'https://store.test/back.jpg')
  await flushPromises()
  const sent = requests.filter(({ url }) => url.includes('/approve/kyc'))
  return { verification, sent }
}

test.each([
  ['VERIFIED', { code: 0, data: 'VERIFIED' }, lost, 'verified', ''],
  ['AUDITING', { code: 0, data: 'AUDITING' }, lost, 'reviewed', ''],
  ['a reason', { code: 5000, msg: 'Too dark' }, lost, 'refused', 'Too dark'],
  ['a refusal', { code: 1, msg: 'Not now' }, lost, 'unsent', 'Not now'],
  [
    'something else',
    { code: 0, data: 'FAILED' },
    { code: 0, data: { realVerified: 0, realAuditing: 0, realNameRejectReason: 'rejectReason=Too old' } },
    'refused',
    'Too old',
  ],
  [
    'nothing, though they have arrived',
    lost,
    { code: 0, data: { realVerified: 0, realAuditing: 1 } },
    'reviewed',
    '',
  ],
  [
    'nothing, and they have not arrived',
    lost,
    { code: 0, data: { realVerified: 0, realAuditing: 0 } },
    'unsent',
    '',
  ],
  ['nothing at all', lost, lost, 'unsent', ''],
])('papers that are answered with %s', async (_, papers, record, kind, reason) => {
  const { verification } = await verified(papers, record)
  expect(verification.outcome.value).toEqual({ kind, reason })
})

test('papers go out again as they are', async () => {
  const { verification, sent } = await verified({ code: 1 })
  expect(Object.fromEntries(new URLSearchParams(await sent[0]?.clone().text()))).toEqual({
    realName: 'LeeAnn',
    idCard: 'G1',
    idCardFront: 'https://store.test/front.jpg',
    idCardBack: 'https://store.test/back.jpg',
    cardType: '2',
    applyCountry: '日本',
  })
  const again = testPage(() => ({ body: { code: 0, data: 'VERIFIED' } }))
  await verification.send()
  expect(await again[0]?.text()).toBe(await sent[0]?.text())
  expect(verification.outcome.value?.kind).toBe('verified')
})
