import type { BridgeMessage, PageFunctions } from '@common/halves/bridge'
import * as page from '@kit/page'

/** Tells the native page around this one something that it understands. */
export const post = (message: BridgeMessage): void => page.post({ ...message })

/** Lets the native page call a function of this screen; the answer takes it back. */
export const expose = <Name extends keyof PageFunctions>(
  name: Name,
  step: (...values: PageFunctions[Name]) => void,
): (() => void) => page.expose(name, step)
