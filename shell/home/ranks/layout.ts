export const maxRows = 10

/** Heights in pixels. */
export const heights = { info: 20, row: 64, head: 44, more: 48, proposals: 420 }
