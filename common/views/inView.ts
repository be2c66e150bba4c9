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

/** Whether the component can be seen: not on a page beside the screen, and not while another page covers its own. */
export const useInView = (): Readonly<Ref<boolean>> => inject(inView, always)

/** Sets `useInView` for everything inside the component. Also considers the components around it. */
export function provideInView(isSeen: () => boolean): void {
  const isParentInView = useInView()
  provide(
    inView,
    computed(() => isParentInView.value && isSeen()),
  )
}

/** Whether the element is within the scrolled area. `marginPx` extends that area; by default a narrow strip doesn't count. */
export function useSight(element: Readonly<Ref<Element | null>>, marginPx = -12): Readonly<Ref<boolean>> {
  const isSeen = shallowRef(false)
  const observer = new IntersectionObserver(
    (entries) => (isSeen.value = entries.at(-1)?.isIntersecting ?? false),
    { scrollMargin: `${marginPx}px` },
  )
  watch(
    element,
    (current) => {
      observer.disconnect()
      if (current) observer.observe(current)
    },
    { flush: 'post', immediate: true },
  )
  onScopeDispose(() => observer.disconnect())
  return isSeen
}

/** Stops updating a value while the component is out of view, once there is a value. Saves work for live prices. */
export function freezeWhileHidden<Value>(read: () => Value, isSeen = useInView()): ComputedRef<Value> {
  let lastValue: Value | undefined
  return computed(() => {
    if (isSeen.value || lastValue === undefined) lastValue = read()
    return lastValue
  })
}

const visibleCallbacks = new WeakMap<Element, () => void>()
let sharedObserver: IntersectionObserver | undefined

export function onFirstVisible(element: Element, callback: () => void): () => void {
  sharedObserver ??= new IntersectionObserver((entries) => {
    for (const { isIntersecting, target } of entries) if (isIntersecting) visibleCallbacks.get(target)?.()
  })
  const cancel = () => {
    sharedObserver?.unobserve(element)
    visibleCallbacks.delete(element)
  }
  visibleCallbacks.set(element, () => {
    cancel()
    callback()
  })
  sharedObserver.observe(element)
  return cancel
}
