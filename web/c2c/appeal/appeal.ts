/*
 * Turns the raw appeal record into what a page shows: whether the appeal still runs, who filed it,
 * which evidence belongs to whom, and the verdict with names. All of it is computed from the
 * record passed in, and no state is kept.
 */
import type { Appeal } from '@common/records/c2c/appeals'
import { isSameMember } from '@common/records/c2c/sides'

export interface Evidence {
  images: string[]
  video: string[]
  time?: number | string
}

/**
 * Splitting an empty string gives one empty entry; the filter drops it, so no evidence means an
 * empty list.
 */
const splitAddresses = (text: string | undefined): string[] => (text ?? '').split(',').filter(Boolean)

/** After a withdrawn appeal the order can get another one. */
export const isActive = (appeal: Appeal | undefined): appeal is Appeal =>
  appeal !== undefined && appeal.appealStatus !== 2

export const isDecided = (appeal: Appeal | undefined): boolean => appeal?.appealStatus === 3

export const isOwn = (appeal: Appeal, memberId: string | undefined): boolean =>
  isSameMember(appeal.initiatorMemberId, memberId)

/**
 * Whoever doesn't match the initiator is treated as the opponent, so the member must be known
 * before `own` can be relied on.
 */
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

export function verdictOf(appeal: Appeal): { atFault: string; coinsTo: string } {
  const { appealResult, appealResultName, assetResult, assetResultName, buyName, sellName } = appeal
  // An empty text stays empty even if a name is known, so an undecided appeal doesn't show a lone
  // name.
  const withName = (text: string, memberName: string | undefined) =>
    text && memberName ? `${text} (${memberName})` : text
  // Results other than 1 and 2 find no name and keep their plain text.
  return {
    atFault: withName(appealResultName, { 1: buyName, 2: sellName }[Number(appealResult)]),
    coinsTo: assetResult > 0 ? withName(assetResultName, assetResult === 2 ? sellName : buyName) : '',
  }
}
