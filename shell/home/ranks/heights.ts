/** So many rows has a list on the home tab. */
export const longest = 10

/** In pixels: rows, the names of their figures, the line that leads to all of them, pairs to begin with. */
export const heights = { row: 64, head: 44, more: 48, proposals: 420 }
