import { throttle } from '@common/async/throttle'
import { onBeforeUnmount, onMounted, ref, type Ref } from 'vue'

/** The tapped name stays active this long, while the list scrolls there. */
const scrollMs = 500
/** A section becomes active this many pixels before it reaches the top. */
const activationOffset = 40

/** The active tab follows the scroll position, and a tap scrolls to its section. `head` covers the top of the list. */
export function useSectionTabs<Name extends string>(
  names: readonly [Name, ...Name[]],
  sections: Readonly<Ref<readonly HTMLElement[] | null>>,
  head: Readonly<Ref<HTMLElement | null>>,
) {
  const active = ref<Name>(names[0]) as Ref<Name>
  let scrollTimer: ReturnType<typeof setTimeout> | undefined

  const scroller = () => head.value?.closest('.tarvello-content')
  const distance = (section: HTMLElement) =>
    section.getBoundingClientRect().top - (head.value?.getBoundingClientRect().bottom ?? 0)

  const updateActive = throttle(200, () => {
    if (scrollTimer) return
    const index = sections.value?.findLastIndex((section) => distance(section) <= activationOffset) ?? 0
    active.value = names[Math.max(index, 0)] ?? names[0]
  })

  function show(name: Name): void {
    active.value = name
    clearTimeout(scrollTimer)
    scrollTimer = setTimeout(() => (scrollTimer = undefined), scrollMs)
    const section = sections.value?.[names.indexOf(name)]
    if (section) scroller()?.scrollBy({ top: distance(section), behavior: 'smooth' })
  }

  onMounted(() => scroller()?.addEventListener('scroll', updateActive, { passive: true }))
  onBeforeUnmount(() => clearTimeout(scrollTimer))

  return { active, show }
}
