import { computed, inject, provide, shallowRef, type ComputedRef, type InjectionKey, type Ref } from 'vue'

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
 * A value that stands still while nobody can see it: moving prices then cost a page beside the screen nothing. Back in
 * view it is up to date at once.
 */
export function whileInView<Value>(read: () => Value): ComputedRef<Value> {
  const isSeen = useInView()
  let last: { value: Value } | undefined
  return computed(() => {
    if (isSeen.value || !last) last = { value: read() }
    return last.value
  })
}
