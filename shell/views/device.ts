import { phone } from '@kit'

/** The short tap on the skin that answers a slider, a lever or a picked price. */
export const vibrate = (): void => phone.haptics.impact()

/**
 * Pixels in 1/750 of the screen's width.
 *
 * @public
 */
export const pxToRpx = (px: number | string): number =>
  (750 * parseInt(String(px), 10)) / phone.system.screenWidth
