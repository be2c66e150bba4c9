/**
 * No phone is so narrow: the user has zoomed in, and there is room for one thing after the other. Styles ask by
 * `@media (max-width: 240px)`; lists that know where their rows lie ask here how high these are.
 */
export const heightFor = (height: number, zoomedIn: number): number =>
  globalThis.innerWidth <= 240 ? zoomedIn : height
