/** So many rows has a list on the home tab. */
export const longest = 10

/** In pixels: what a ranking is, rows, the names of their figures, the way to all of them, pairs to begin with. */
export const heights = { info: 20, row: 64, head: 44, more: 48, proposals: 420 }
