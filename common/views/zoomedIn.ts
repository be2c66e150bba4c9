/** In pixels, from the configuration of the build. */
declare const zoomedInWidth: number

/**
 * A row's height for lists that calculate where their rows lie: the user may have zoomed in so far that things stand
 * below each other. Styles ask by `@media (--zoomed-in)`.
 */
export const heightFor = (height: number, zoomedIn: number): number =>
  globalThis.innerWidth <= zoomedInWidth ? zoomedIn : height
