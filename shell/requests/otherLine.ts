import { bus } from '@kit'
import { effectScope } from 'vue'

declare module '@kit/bus' {
  interface BusEvents {
    /** From now on another line leads to the exchange. */
    lineMoved: void
  }
}

/** Others may wait for the same answer when the screen that asked is gone, so this doesn't end with it. */
export const onLineMoved = (listener: () => void): (() => void) =>
  effectScope(true).run(() => bus.on('lineMoved', listener)) ?? (() => {})

let look = async (): Promise<unknown> => undefined

/** The caller, who watches the lines, says how it is found out whether the one in use is dead, and another isn't. */
export const setLineSearch = (way: typeof look): void => void (look = way)

export const findOtherLine = (): Promise<unknown> => look()
