import type { Appeal } from '@common/records/c2c/appeals'
import { expect, test } from 'vitest'
import { evidenceOf, verdictOf } from './appeal'

const appeal: Partial<Appeal> = {
  initiatorMemberId: 7,
  initiatorAppealImages: 'https://a.test/1.png,https://a.test/2.png',
  initiatorAppealVideo: '',
  opponentAppealImages: '',
  opponentAppealVideo: 'https://a.test/3.mp4',
  buyName: 'Anna',
  sellName: 'Gina',
}

test.each([
  ['has filed it', '7', ['https://a.test/1.png', 'https://a.test/2.png'], []],
  ['answers it', '8', [], ['https://a.test/3.mp4']],
])('what somebody adds goes to his own evidence: one who %s', (_, member, images, video) => {
  expect(evidenceOf(appeal as Appeal, member).own).toMatchObject({ images, video })
})

test.each<[Partial<Appeal>, string, string]>([
  [{ appealResult: 1, appealResultName: 'Buyer', assetResult: 2 }, 'Buyer (Anna)', 'Back (Gina)'],
  [{ appealResult: 2, appealResultName: 'Seller', assetResult: 1 }, 'Seller (Gina)', 'Back (Anna)'],
  [{ appealResult: 3, appealResultName: 'Nobody', assetResult: 2 }, 'Nobody', 'Back (Gina)'],
  [{ appealResult: 0, appealResultName: '', assetResult: 0 }, '', ''],
])('a verdict names people: %o', (result, atFault, coinsTo) => {
  const decided = { ...appeal, assetResultName: 'Back', ...result } as Appeal
  expect(verdictOf(decided)).toEqual({ atFault, coinsTo })
})
