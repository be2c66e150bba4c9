import { phone } from '@kit'

export const vibrate = (): void => phone.haptics.impact()

/**
 * Converts pixels into 1/750 of the screen's width.
 *
 * @public
 */
export const pxToRpx = (px: number | string): number =>
  (750 * parseInt(String(px), 10)) / phone.system.screenWidth
