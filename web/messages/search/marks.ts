/**
 * A text taken apart where it holds what was looked for, in whatever case: every second part is a find. They are shown
 * as texts, so nothing that somebody has written becomes markup.
 */
export const partsOf = (text: string, query: string): string[] =>
  query ? text.split(new RegExp(`(${query.replace(/[.*+?^${}()|[\]\\/]/g, '\\$&')})`, 'giu')) : [text]

export const holds = (text: string, query: string): boolean => partsOf(text, query).length > 1
