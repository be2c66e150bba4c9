import { bus } from '@kit'
import { effectScope } from 'vue'

declare module '@kit/bus' {
  interface BusEvents {
    lineMoved: void
  }
}

/** Detached from the calling component: requests outlive the screen that started them. */
export const onLineMoved = (listener: () => void): (() => void) =>
  effectScope(true).run(() => bus.on('lineMoved', listener)) ?? (() => {})

let search = async (): Promise<unknown> => undefined

/** Injected, because the line watch itself sends requests. */
export const setLineSearch = (newSearch: typeof search): void => void (search = newSearch)

export const findOtherLine = (): Promise<unknown> => search()
