/*
 * Runs useVerification against faked responses and checks the outcome, the repeated request, the
 * camera explanation and the source of the person. sendDocuments walks the path from a filled-in
 * person to the sent pictures, and a response of undefined stands for a lost request. The mocks
 * are shared by the tests, so a test that changes or counts on them resets them itself.
 */
import { flushPromises } from '@vue/test-utils'
import { expect, onTestFinished, test, vi } from 'vitest'
import { keepSession } from '../requests/session'
import { testPage } from '../testing'
import { savePerson } from './person'
import { useVerification } from './useVerification'

/**
 * Vitest moves vi.mock above the imports, so what its factories use has to be created in
 * vi.hoisted.
 */
const {
  post,
  explain,
  place: environment,
} = vi.hoisted(() => ({
  post: vi.fn(),
  explain: vi.fn(),
  place: { isInApp: false },
}))
vi.mock('@kit/page', async (original) => ({
  ...(await original<object>()),
  post,
  // A getter, so that a test can switch between app and browser after the import; useVerification
  // reads the value at each call.
  get isInApp() {
    return environment.isInApp
  },
}))
vi.mock('../views/dialog/ask', () => ({ explain }))

const country = { name: '日本', zhName: '日本', enName: 'Japan', areaCode: '81', twoCode: 'JP' }
const lost = undefined

/** Sends documents of Japan. `papers` is the response, `record` the member's record afterwards. */
async function sendDocuments(papers: object | undefined, record?: object) {
  const requests = testPage(({ url }) => {
    if (url.includes('/support/country')) return { body: { code: 0, data: [country] } }
    // An address that is neither the countries nor the documents gets the member's record.
    const response = url.includes('/approve/kyc') ? papers : record
    return response && { body: response }
  })
  const verification = useVerification({ step: '1', twoCode: 'JP', cardType: '2' })
  Object.assign(verification.person, { name: 'Ann', surname: 'Lee', idCard: 'G1' })
  await verification.openGuide()
  // Plays the app's call once the camera is allowed. It works only from the guide, so openGuide
  // has to finish first.
  Reflect.get(window, 'startCamera')()
  verification.savePicture('front', 'https://store.test/front.jpg')
  // For JP the back picture completes the set and starts the sending. savePicture returns no
  // promise, hence the flush.
  verification.savePicture('back', 'https://store.test/back.jpg')
  await flushPromises()
  const sent = requests.filter(({ url }) => url.includes('/approve/kyc'))
  return { verification, sent }
}

// Where the response settles nothing, the record decides: under review means that the documents
// arrived, while two flags of 0 leave a lost request unsent.
test.each([
  ['VERIFIED', { code: 0, data: 'VERIFIED' }, lost, 'verified', ''],
  ['AUDITING', { code: 0, data: 'AUDITING' }, lost, 'inReview', ''],
  ['a reason', { code: 5000, msg: 'Too dark' }, lost, 'rejected', 'Too dark'],
  ['a refusal', { code: 1, msg: 'Not now' }, lost, 'rejected', 'Not now'],
  [
    'something else',
    { code: 0, data: 'FAILED' },
    { code: 0, data: { realVerified: 0, realAuditing: 0, realNameRejectReason: 'rejectReason=Too old' } },
    'rejected',
    'Too old',
  ],
  [
    'no response, though they have arrived',
    lost,
    { code: 0, data: { realVerified: 0, realAuditing: 1 } },
    'inReview',
    '',
  ],
  [
    'no response, and they have not arrived',
    lost,
    { code: 0, data: { realVerified: 0, realAuditing: 0 } },
    'unsent',
    '',
  ],
  ['no response at all', lost, lost, 'unsent', ''],
])('shows the outcome for documents that get %s', async (_, papers, record, kind, reason) => {
  const { verification } = await sendDocuments(papers, record)
  expect(verification.outcome.value).toEqual({ kind, reason })
})

test('sends the same documents again after a lost request', async () => {
  const { verification, sent } = await sendDocuments(lost)
  // Reads a clone, because a body can be read only once and is compared again below. The empty
  // face picture is absent from it.
  expect(Object.fromEntries(new URLSearchParams(await sent[0]?.clone().text()))).toEqual({
    realName: 'LeeAnn',
    idCard: 'G1',
    idCardFront: 'https://store.test/front.jpg',
    idCardBack: 'https://store.test/back.jpg',
    cardType: '2',
    applyCountry: '日本',
  })
  const repeated = testPage(() => ({ body: { code: 0, data: 'VERIFIED' } }))
  await verification.send()
  expect(await repeated[0]?.text()).toBe(await sent[0]?.text())
  expect(verification.outcome.value?.kind).toBe('verified')
})

test.each([
  ['was denied before', 'denied'],
  ['is denied now', 'prompt'],
])('explains a camera permission that %s, and stays on the guide', async (_, state) => {
  vi.useFakeTimers({ toFake: ['setTimeout'] })
  const permission = Object.assign(new EventTarget(), { state })
  vi.stubGlobal('navigator', { permissions: { query: async () => permission } })
  testPage()
  explain.mockClear()
  const { stage, openCamera } = useVerification({ step: '2', twoCode: 'JP', cardType: '2' })
  await openCamera()
  // The change event explains the refusal first; the timer that runs afterwards must not explain
  // it again.
  permission.state = 'denied'
  permission.dispatchEvent(new Event('change'))
  vi.runAllTimers()
  await flushPromises()
  expect(stage.value).toBe('guide')
  expect(explain).toHaveBeenCalledOnce()
  vi.useRealTimers()
  vi.unstubAllGlobals()
})

test('takes the person from a link only in the browser, never in the app', () => {
  const link = { step: '2', twoCode: 'JP', cardType: '2', name: 'Eve', surname: 'Wu', idCard: 'X9' }
  const openedAt = () => {
    const { stage, person } = useVerification(link)
    return [stage.value, person.name]
  }
  testPage()
  expect(openedAt()).toEqual(['guide', 'Eve'])
  environment.isInApp = true
  // Registered before the expectations, so the flag is reset even when one of them fails.
  onTestFinished(() => void (environment.isInApp = false))
  expect(openedAt()).toEqual(['person', ''])

  keepSession({ token: 'T', id: 7 })
  savePerson({ name: 'Ann', surname: 'Lee', idCard: 'G1' })
  // A saved person is handed out once: the second opening starts empty.
  expect([openedAt(), openedAt()]).toEqual([
    ['person', 'Ann'],
    ['person', ''],
  ])
  // Saved under member 7, so member 8 must not get it.
  savePerson({ name: 'Ann', surname: 'Lee', idCard: 'G1' })
  keepSession({ token: 'T2', id: 8 })
  expect(openedAt()).toEqual(['person', ''])
})
