import { usePage, type PageContext } from '@kit'
import { shallowRef, type Ref } from 'vue'

const shown = new WeakMap<PageContext, Readonly<Ref<boolean>>>()

/** Is the page in front to which the component belongs? A pop-up above it doesn't count. Called in setup. */
export function usePageShown(): Readonly<Ref<boolean>> {
  const page = usePage()
  const known = shown.get(page)
  if (known) return known
  const isShown = shallowRef(page.isShown())
  page.onShow(() => (isShown.value = true))
  page.onHide(() => (isShown.value = false))
  page.onUnload(() => (isShown.value = false))
  shown.set(page, isShown)
  return isShown
}
