import Sortable, { type Options } from 'sortablejs'

/** Takes an entry out of its place and puts it into another. */
export function moved<Item>(items: readonly Item[], from: number, to: number): Item[] {
  const rest = items.toSpliced(from, 1)
  return rest.toSpliced(to, 0, ...items.slice(from, from + 1))
}

/**
 * Lets a person drag the entries of a list that a view draws. The dragged one has the class "lifted", its old place
 * "gap". `move` tells the owner of the entries what to do; places count the entries that can be dragged.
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
      // It goes back to where the view has drawn it; the view then moves it for good.
      const others = [...list.children].filter((entry) => entry !== item)
      list.insertBefore(item, others[oldIndex] ?? null)
      move(oldDraggableIndex, newDraggableIndex)
    },
  })
