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
  /** Open, withdrawn, decided. */
  appealStatus: 1 | 2 | 3
  appealResult: 0 | 1 | 2 | 3
  appealResultName: string
  assetResult: 0 | 1 | 2
  assetResultName: string
  arbitrationResultDesc: string
  buyName: string
  sellName: string
}

/** A prepared text for chats, or for the reason of an appeal. */
export interface TextTemplate {
  content: string
  selectType: number | string
  templateType: TemplateKind
}

export const templateKinds = {
  phrase: { buyer: 1, seller: 2 },
  reason: { buyer: 4, seller: 5 },
} as const
export type TemplateKind = 1 | 2 | 4 | 5
