export interface Choice {
  code: number | string
  name: string
}

/** A list may have a number where the page has a text. */
export const isSameCode = (a?: number | string, b?: number | string) =>
  a !== undefined && b !== undefined && String(a) === String(b)

export function filterChoices<Item extends Choice>(
  list: readonly Item[],
  searchText: string,
): readonly Item[] {
  const query = searchText.toLocaleLowerCase()
  return query ? list.filter(({ name }) => name.toLocaleLowerCase().includes(query)) : list
}
