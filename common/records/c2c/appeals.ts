/** What one side says has gone wrong, what the other answers, and how it ended. */
export interface Appeal {
  initiatorMemberId: number
  appealReason: string
  problemDesc: string
  /** WeChat, QQ, Telegram. */
  contractType: 1 | 2 | 3
  contractInformation: string
  /** Addresses, joined by ",". */
  initiatorAppealImages: string
  opponentAppealImages: string
  initiatorAppealVideo: string
  opponentAppealVideo: string
  initiatorTime?: number
  opponentTime?: number
  /** Under way, withdrawn, decided. */
  appealStatus: 1 | 2 | 3
  appealResult: 0 | 1 | 2 | 3
  appealResultName: string
  assetResult: 0 | 1 | 2
  assetResultName: string
  arbitrationResultDesc: string
  buyName: string
  sellName: string
}

/** A sentence that the exchange has ready: to say in a chat, or as the reason of an appeal. */
export interface ReadySentence {
  content: string
  selectType: number | string
  templateType: SentenceKind
}

/** Phrases of buyers and of sellers, reasons of buyers and of sellers. */
export const sentenceKinds = {
  phrase: { buyer: 1, seller: 2 },
  reason: { buyer: 4, seller: 5 },
} as const
export type SentenceKind = 1 | 2 | 4 | 5
