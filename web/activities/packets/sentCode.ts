import { viewStorage } from '@common/runtime/viewStorage'

// The code of a link that was followed, or that a guest has typed, stands in its field when he gets there after his log-in.

export const keepSentCode = (code: string): void => viewStorage.sentCode.set(code)

/** It is handed over once. */
export const takeSentCode = (): string => viewStorage.sentCode.take()
