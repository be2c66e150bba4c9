/**
 * Removes the first match in place; a missing item changes nothing.
 */
export function removeItem<Item>(list: Item[], item: Item): void {
  const at = list.indexOf(item)
  if (at >= 0) list.splice(at, 1)
}
