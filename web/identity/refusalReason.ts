/** Removes the exchange's prefix from a reason. */
export const refusalReason = (text: string | null | undefined): string =>
  (text ?? '').replace('rejectReason=', '').replace('null', '').trim()
