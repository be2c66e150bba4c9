import type { BridgeMessages } from '@common/runtime/bridge'
import type { EmbeddedView } from '@kit'
import { shallowRef, useTemplateRef } from 'vue'
import type { Destination } from './entryPage'
import { textField } from './messages'
import type WebScreen from './WebScreen.vue'

type NextStep = { readonly [Name in keyof BridgeMessages['replace']]?: unknown }

/** The web screen of a host, which puts `<WebScreen ref="screen" :to>` into its view. */
export function useWebScreen(first: Destination) {
  const screen = useTemplateRef<InstanceType<typeof WebScreen>>('screen')
  const to = shallowRef(first)
  const view = (): EmbeddedView | undefined => screen.value?.view()

  /** From a later screen of this view back to the one that it was opened with. False where that one is on show. */
  function stepBack(): boolean {
    if (to.value === first) return false
    to.value = first
    return true
  }

  return {
    /** What the view shows, as far as the app has chosen it. */
    to,
    view,
    stepBack,
    call: ((name, ...values) => view()?.call(name, ...values)) satisfies EmbeddedView['call'],
    /** Goes on to another screen in the same view, which keeps what it has stored. */
    replace({ page, ...step }: NextStep): void {
      const { type, fromType, needNativeHeader } = step
      const given = Object.entries({ type, fromType, needNativeHeader })
        .map(([name, value]) => [name, textField(value)] as const)
        .filter(([, value]) => value)
      to.value = { route: textField(page), query: Object.fromEntries(given) }
    },
  }
}
