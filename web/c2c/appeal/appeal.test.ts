/*
 * Checks that an appeal is read from the viewer's side and that verdicts carry the right names.
 * Both tests share one record, in which member 7 filed the appeal with two images and the other
 * side answered with a video.
 */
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

// Member 8 isn't the initiator, so the opponent's fields count as their own.
test.each([
  ['filed the appeal', '7', ['https://a.test/1.png', 'https://a.test/2.png'], []],
  ['responds to it', '8', [], ['https://a.test/3.mp4']],
])('returns the own evidence of the user who %s', (_, member, images, video) => {
  expect(evidenceOf(appeal as Appeal, member).own).toMatchObject({ images, video })
})

// Fault and coins are named independently: a buyer at fault can go with coins for the seller.
// Result 3 blames neither side and gets no name.
test.each<[Partial<Appeal>, string, string]>([
  [{ appealResult: 1, appealResultName: 'Buyer', assetResult: 2 }, 'Buyer (Anna)', 'Back (Gina)'],
  [{ appealResult: 2, appealResultName: 'Seller', assetResult: 1 }, 'Seller (Gina)', 'Back (Anna)'],
  [{ appealResult: 3, appealResultName: 'Neither', assetResult: 2 }, 'Neither', 'Back (Gina)'],
  [{ appealResult: 0, appealResultName: '', assetResult: 0 }, '', ''],
])('adds the names to the verdict %o', (result, atFault, coinsTo) => {
  const decided = { ...appeal, assetResultName: 'Back', ...result } as Appeal
  expect(verdictOf(decided)).toEqual({ atFault, coinsTo })
})
