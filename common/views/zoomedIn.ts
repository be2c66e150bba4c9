/** In pixels, set by the build. */
declare const zoomedInWidth: number

/** Returns a row's height in pixels. Zoomed in, rows have another layout, which styles select with `@media (--zoomed-in)`. */
export const heightFor = (height: number, zoomedInHeight: number): number =>
  globalThis.innerWidth <= zoomedInWidth ? zoomedInHeight : height
