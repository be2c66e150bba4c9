/** Something to choose from a list. Further fields travel with it. */
export interface Choice {
  code: number | string
  name: string
}

/** By value: a list may hold the number that the page keeps as a text. */
export const isSameCode = (one?: number | string, other?: number | string) =>
  one !== undefined && other !== undefined && String(one) === String(other)

/** The search text counts as it was typed, blanks included. */
export function matching<Item extends Choice>(list: readonly Item[], searchText: string): readonly Item[] {
  const wanted = searchText.toLocaleLowerCase()
  return wanted ? list.filter(({ name }) => name.toLocaleLowerCase().includes(wanted)) : list
}
