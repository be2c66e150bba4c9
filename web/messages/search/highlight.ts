/**
 * Splits a text at each match of the query, ignoring case. Every second part is a match. Show the parts as text, never as
 * markup: other members may have written them.
 */
export const splitByQuery = (text: string, query: string): string[] =>
  query ? text.split(new RegExp(`(${query.replace(/[.*+?^${}()|[\]\\/]/g, '\\$&')})`, 'giu')) : [text]

export const includesQuery = (text: string, query: string): boolean => splitByQuery(text, query).length > 1
