/**
 * Limits and pixel heights for the home lists; ten rows take 640.
 */
export const maxRows = 10

export const heightsPx = { info: 20, row: 64, head: 44, more: 48, proposals: 420 }
