// @vitest-environment node
import { account } from '@common/backend/account'
import { identity } from '@common/backend/security'
import type { SecurityRecord, Session } from '@common/records/member'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { exchangeForTests } from '../testing'

let office: Awaited<ReturnType<typeof exchangeForTests>>
let session: Session
beforeAll(async () => {
  office = await exchangeForTests()
  session = await office.logIn('ben@example.com')
})
afterAll(() => office.exchange.stop())

const picture = (member: number) => `${office.settings.objectStore}uploads/IDCard/${member}/a.jpg`
const papers = (slip: object = {}) => ({
  realName: 'LeeAnn',
  idCard: 'G12345678',
  idCardFront: picture(session.id),
  idCardBack: picture(session.id),
  cardType: '2' as const,
  applyCountry: '日本',
  ...slip,
})
const apply = (slip?: object) => office.ask(identity.apply, papers(slip), session)
const record = async () => (await office.ask(account.userSetting, {}, session)).data as SecurityRecord

test('papers wait for somebody who looks at them, and may come again after a refusal', async () => {
  expect((await apply({ idCardBack: picture(1) })).code).toBe(1) // somebody else's
  expect((await apply({ applyCountry: '中国' })).code).toBe(1) // without a face

  office.exchange.faults.nextReview('rejected')
  expect(await apply()).toMatchObject({ code: 0, data: 'AUDITING' })
  expect(await apply()).toMatchObject({ code: 0, data: 'AUDITING' }) // the first answer was lost
  expect(await record()).toMatchObject({ realVerified: 0, realAuditing: 1 })
  office.clock.turn(30_000)
  expect(await record()).toMatchObject({ realVerified: 0, realAuditing: 0 })
  expect((await record()).realNameRejectReason).toMatch(/^rejectReason=The pictures/)

  office.exchange.faults.nextReview('failed')
  expect(await apply()).toMatchObject({ code: 5000, message: expect.stringContaining('too dark') })
  await apply()
  office.clock.turn(30_000)
  const passed = { realVerified: 1, realName: 'LeeAnn', idCard: 'G1234****', realNameCardType: 2 }
  expect(await record()).toMatchObject({ ...passed, realNameRejectReason: null })
})

test('a face on a video becomes a picture, unless it can’t be seen', async () => {
  const check = async () =>
    (await office.ask(identity.checkVideo, { action: 'NOD', url: picture(session.id) }, session)).data
  office.exchange.faults.nextReview('unclear')
  expect(await check()).toMatchObject({ passed: false })
  expect(await check()).toMatchObject({ passed: true, featureImgUrl: expect.stringContaining('snapshot') })
})
