import Sortable, { type Options } from 'sortablejs'

export function moved<Item>(items: readonly Item[], from: number, to: number): Item[] {
  const rest = items.toSpliced(from, 1)
  return rest.toSpliced(to, 0, ...items.slice(from, from + 1))
}

/**
 * Makes the items of a list draggable. The dragged one has the class "lifted", its old place "gap". `move` must change the
 * data; its indexes count only the draggable items.
 */
export const makeSortable = (
  list: HTMLElement,
  move: (from: number, to: number) => void,
  options: Options = {},
): Sortable =>
  Sortable.create(list, {
    animation: 160,
    forceFallback: true,
    fallbackClass: 'lifted',
    ghostClass: 'gap',
    ...options,
    onEnd({ item, oldIndex = 0, oldDraggableIndex = 0, newDraggableIndex = 0 }) {
      // Vue has to find the element where it has rendered it.
      const otherItems = [...list.children].filter((child) => child !== item)
      list.insertBefore(item, otherItems[oldIndex] ?? null)
      move(oldDraggableIndex, newDraggableIndex)
    },
  })
