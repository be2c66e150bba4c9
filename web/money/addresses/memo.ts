/** A memo identifies the account on a shared address. The address book stores it in the entry's note. */
export const noteOf = (memo: string): string => `MEMO ${memo}`

export const memoIn = (note = ''): string | undefined => /^MEMO (.+)$/.exec(note)?.[1]
