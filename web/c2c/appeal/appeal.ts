import type { Appeal } from '@common/records/c2c/appeals'
import { isSameMember } from '@common/records/c2c/sides'

/** What one side shows to prove that it is right. */
export interface Evidence {
  images: string[]
  video: string[]
  time?: number | string
}

const splitAddresses = (text: string | undefined): string[] => (text ?? '').split(',').filter(Boolean)

/** An appeal stands until it is withdrawn; then the order can get another one. */
export const isActive = (appeal: Appeal | undefined): appeal is Appeal =>
  appeal !== undefined && appeal.appealStatus !== 2

export const isDecided = (appeal: Appeal | undefined): boolean => appeal?.appealStatus === 3

/** Has the member filed it himself? */
export const isOwn = (appeal: Appeal, memberId: string | undefined): boolean =>
  isSameMember(appeal.initiatorMemberId, memberId)

/** What both sides show, the member's own first. */
export function evidenceOf(
  appeal: Appeal,
  memberId: string | undefined,
): { own: Evidence; theirs: Evidence } {
  const initiator = {
    images: splitAddresses(appeal.initiatorAppealImages),
    video: splitAddresses(appeal.initiatorAppealVideo),
    time: appeal.initiatorTime,
  }
  const opponent = {
    images: splitAddresses(appeal.opponentAppealImages),
    video: splitAddresses(appeal.opponentAppealVideo),
    time: appeal.opponentTime,
  }
  return isOwn(appeal, memberId) ? { own: initiator, theirs: opponent } : { own: opponent, theirs: initiator }
}

/** Who was at fault, and where the coins go, each with the name of that person where it is one. */
export function verdictOf(appeal: Appeal): { atFault: string; coinsTo: string } {
  const { appealResult, appealResultName, assetResult, assetResultName, buyName, sellName } = appeal
  const withName = (text: string, memberName: string | undefined) =>
    text && memberName ? `${text} (${memberName})` : text
  return {
    atFault: withName(appealResultName, { 1: buyName, 2: sellName }[Number(appealResult)]),
    coinsTo: assetResult > 0 ? withName(assetResultName, assetResult === 2 ? sellName : buyName) : '',
  }
}
