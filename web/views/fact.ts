/** Something to be known about an order, an ad or a ticket. */
export interface Fact {
  name: string
  value: string
  /** What a tap copies. */
  copied?: string
}
