import type { BridgeMessages } from '@common/bridge'
import type { EmbeddedView } from '@kit'
import { shallowRef, useTemplateRef } from 'vue'
import { entryPage, withoutSlash } from './entryPage'
import { textOf } from './hear'
import type WebScreen from './WebScreen.vue'

type NextStep = { readonly [Name in keyof BridgeMessages['replace']]?: unknown }

/** The web screen of a host, which puts `<WebScreen ref="screen" :src>` into its view. */
export function useWebScreen(firstRoute: string, query: Readonly<Record<string, string>> = {}) {
  const screen = useTemplateRef<InstanceType<typeof WebScreen>>('screen')
  const route = shallowRef(withoutSlash(firstRoute))
  const src = shallowRef(entryPage(firstRoute, query))
  const view = (): EmbeddedView | undefined => screen.value?.view ?? undefined

  return {
    src,
    /** What the view shows, as far as the app has chosen it. */
    route,
    view,
    call: ((name, ...values) => view()?.call(name, ...values)) satisfies EmbeddedView['call'],
    /** Goes on to another screen in the same view, which keeps what it has stored. */
    replace({ page, type, fromType, needNativeHeader }: NextStep): void {
      const given = { type, fromType, needNativeHeader }
      const fields = Object.entries(given).map(([name, value]): [string, string] => [name, textOf(value)])
      const next = entryPage(textOf(page), Object.fromEntries(fields.filter(([, value]) => value)))
      route.value = withoutSlash(textOf(page))
      if (next === src.value) screen.value?.load()
      else src.value = next
    },
  }
}
