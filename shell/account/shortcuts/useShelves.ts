import { throttle } from '@common/async/throttle'
import { onBeforeUnmount, onMounted, ref, type Ref } from 'vue'

/** How long a tapped name stays the chosen one while the shelves are on their way. */
const ride = 500
/** A shelf counts from a little before it has come to the top. */
const ahead = 40

/**
 * Names over shelves in one long list: the name follows what is read, and a tap on it leads there. `shelves` are in the
 * order of the names; `head` covers the top of the list.
 */
export function useShelves<Name extends string>(
  names: readonly [Name, ...Name[]],
  shelves: Readonly<Ref<readonly HTMLElement[] | null>>,
  head: Readonly<Ref<HTMLElement | null>>,
) {
  const active = ref<Name>(names[0]) as Ref<Name>
  let isRiding: ReturnType<typeof setTimeout> | undefined

  const scroller = () => head.value?.closest('.tarvello-content')
  /** How far a shelf is below the place where it begins to be read. */
  const distance = (shelf: HTMLElement) =>
    shelf.getBoundingClientRect().top - (head.value?.getBoundingClientRect().bottom ?? 0)

  const follow = throttle(200, () => {
    if (isRiding) return
    const place = shelves.value?.findLastIndex((shelf) => distance(shelf) <= ahead) ?? 0
    active.value = names[Math.max(place, 0)] ?? names[0]
  })

  function show(name: Name): void {
    active.value = name
    clearTimeout(isRiding)
    isRiding = setTimeout(() => (isRiding = undefined), ride)
    const shelf = shelves.value?.[names.indexOf(name)]
    if (shelf) scroller()?.scrollBy({ top: distance(shelf), behavior: 'smooth' })
  }

  onMounted(() => scroller()?.addEventListener('scroll', follow, { passive: true }))
  onBeforeUnmount(() => clearTimeout(isRiding))

  return { active, show }
}
