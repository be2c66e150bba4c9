// @vitest-environment node
import { account } from '@common/backend/account'
import { identity } from '@common/backend/security'
import type { SecurityRecord, Session } from '@common/records/member'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { exchangeForTests } from '../testing'

/**
 * Both tests share one exchange and one member, so what the first leaves behind is still there in
 * the second.
 */
let setup: Awaited<ReturnType<typeof exchangeForTests>>
let session: Session
beforeAll(async () => {
  setup = await exchangeForTests()
  session = await setup.logIn('ben@example.com')
})
afterAll(() => setup.exchange.stop())

/**
 * The id in the path makes the picture this member's own or somebody else's.
 */
const picture = (member: number) => `${setup.settings.objectStore}uploads/IDCard/${member}/a.jpg`
/**
 * A function, because `session` is set in `beforeAll` and can't be read earlier.
 */
const documents = (changes: object = {}) => ({
  realName: 'LeeAnn',
  idCard: 'G12345678',
  idCardFront: picture(session.id),
  idCardBack: picture(session.id),
  cardType: '2' as const,
  applyCountry: '日本',
  ...changes,
})
const apply = (changes?: object) => setup.ask(identity.apply, documents(changes), session)
const record = async () => (await setup.ask(account.userSetting, {}, session)).data as SecurityRecord

test('reviews documents after a while, and accepts new ones after a rejection', async () => {
  // Both refusals come before a review is begun, so the next application isn't taken for a
  // repeated one.
  expect((await apply({ idCardBack: picture(1) })).code).toBe(1) // another member's picture
  expect((await apply({ applyCountry: '中国' })).code).toBe(1) // without a photo of the face

  setup.exchange.faults.nextReview('rejected')
  expect(await apply()).toMatchObject({ code: 0, data: 'AUDITING' })
  expect(await apply()).toMatchObject({ code: 0, data: 'AUDITING' }) // a repeated request after a lost response
  expect(await record()).toMatchObject({ realVerified: 0, realAuditing: 1 })
  // As long as the review takes; the clock is advanced by hand, so the test doesn't wait.
  setup.clock.advance(30_000)
  expect(await record()).toMatchObject({ realVerified: 0, realAuditing: 0 })
  expect((await record()).realNameRejectReason).toMatch(/^rejectReason=The pictures/)

  // Fails within the request and leaves no review open, so the next application starts afresh,
  // this time with the default result.
  setup.exchange.faults.nextReview('failed')
  expect(await apply()).toMatchObject({ code: 5000, message: expect.stringContaining('too dark') })
  await apply()
  setup.clock.advance(30_000)
  // The last four characters are masked: 'G12345678' becomes 'G1234****'.
  const passed = { realVerified: 1, realName: 'LeeAnn', idCard: 'G1234****', realNameCardType: 2 }
  expect(await record()).toMatchObject({ ...passed, realNameRejectReason: null })
})

test('extracts a picture from a face video, unless it is unclear', async () => {
  const check = async () =>
    (await setup.ask(identity.checkVideo, { action: 'NOD', url: picture(session.id) }, session)).data
  // Holds for one video, so the second check passes.
  setup.exchange.faults.nextReview('unclear')
  expect(await check()).toMatchObject({ passed: false })
  expect(await check()).toMatchObject({ passed: true, featureImgUrl: expect.stringContaining('snapshot') })
})
