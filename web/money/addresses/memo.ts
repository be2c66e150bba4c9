/** A memo identifies the account on a shared address. The address book stores it in the entry's note. */
export const formatMemoNote = (memo: string): string => `MEMO ${memo}`

export const parseMemoNote = (note = ''): string | undefined => /^MEMO (.+)$/.exec(note)?.[1]
