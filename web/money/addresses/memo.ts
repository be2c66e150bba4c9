/** Where many share an address, a memo says whose coins they are. The book keeps it in the member's words about the entry. */
export const noteOf = (memo: string): string => `MEMO ${memo}`

export const memoIn = (note = ''): string | undefined => /^MEMO (.+)$/.exec(note)?.[1]
