import {
  computed,
  inject,
  onScopeDispose,
  provide,
  shallowRef,
  watch,
  type ComputedRef,
  type InjectionKey,
  type Ref,
} from 'vue'

const inView: InjectionKey<Readonly<Ref<boolean>>> = Symbol('in view')
const always = shallowRef(true)

/** Can the component be seen? Not on a page beside the screen, nor while another page covers its own. */
export const useInView = (): Readonly<Ref<boolean>> => inject(inView, always)

/** Says of everything inside this component whether it can be seen, as far as the parts around it are seen too. */
export function provideInView(isSeen: () => boolean): void {
  const around = useInView()
  provide(
    inView,
    computed(() => around.value && isSeen()),
  )
}

/**
 * Has nobody scrolled the element out of sight? `ahead` is how near, in pixels, it counts as seen already; a strip too
 * narrow for a word or a figure doesn't count.
 */
export function useSight(element: Readonly<Ref<Element | null>>, ahead = -12): Readonly<Ref<boolean>> {
  const isSeen = shallowRef(false)
  const watcher = new IntersectionObserver(
    (changes) => (isSeen.value = changes.at(-1)?.isIntersecting ?? false),
    { scrollMargin: `${ahead}px` },
  )
  watch(
    element,
    (now) => {
      watcher.disconnect()
      if (now) watcher.observe(now)
    },
    { flush: 'post', immediate: true },
  )
  onScopeDispose(() => watcher.disconnect())
  return isSeen
}

/**
 * A value that stands still while nobody can see it, from the moment that there is one: moving prices then cost a page
 * beside the screen nothing. Back in view it is up to date at once.
 */
export function freezeWhileHidden<Value>(read: () => Value, isSeen = useInView()): ComputedRef<Value> {
  let last: Value | undefined
  return computed(() => {
    if (isSeen.value || last === undefined) last = read()
    return last
  })
}
