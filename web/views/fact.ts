export interface Fact {
  name: string
  value: string
  /** What a tap copies. */
  copied?: string
}
