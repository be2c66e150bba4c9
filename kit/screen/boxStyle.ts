/*
 * Turns a place into CSS; a missing size fills the rest: `left` 20 gives the width `calc(100% -
 * 20px)`.
 */
import type { PopupPlace } from '../pages'

export const boxStyle = ({ top = 0, left = 0, width, height }: PopupPlace) => ({
  top: `${top}px`,
  left: `${left}px`,
  width: width === undefined ? `calc(100% - ${left}px)` : `${width}px`,
  height: height === undefined ? `calc(100% - ${top}px)` : `${height}px`,
})
