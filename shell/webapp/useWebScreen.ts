import type { BridgeMessages } from '@common/runtime/bridge'
import type { EmbeddedView } from '@kit'
import { shallowRef, useTemplateRef } from 'vue'
import type { Destination } from './entryPage'
import { textField } from './messages'
import type WebScreen from './WebScreen.vue'

type ReplaceFields = { readonly [Name in keyof BridgeMessages['replace']]?: unknown }

/** The template of the host contains `<WebScreen ref="screen" :to>`. */
export function useWebScreen(initial: Destination) {
  const screen = useTemplateRef<InstanceType<typeof WebScreen>>('screen')
  const to = shallowRef(initial)
  const view = (): EmbeddedView | undefined => screen.value?.view()

  function stepBack(): boolean {
    if (to.value === initial) return false
    to.value = initial
    return true
  }

  return {
    /** The screen that the app has opened last. The user may have moved on inside the view. */
    to,
    view,
    stepBack,
    call: ((name, ...values) => view()?.call(name, ...values)) satisfies EmbeddedView['call'],
    /** Shows another screen in the same view, which keeps its storage. */
    replace({ page, ...fields }: ReplaceFields): void {
      const { type, fromType, needNativeHeader } = fields
      const query = Object.entries({ type, fromType, needNativeHeader })
        .map(([name, value]) => [name, textField(value)] as const)
        .filter(([, value]) => value)
      to.value = { route: textField(page), query: Object.fromEntries(query) }
    },
  }
}
