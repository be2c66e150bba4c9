/** Over a network, to another member, or as a sale. */
export type WithdrawalType = 'lian' | 'internal' | 'fa'

/** Whether the coin can be sold on the C2C market. */
export const isSellable = (coin: string): boolean => ['USDT', 'DIVE'].includes(coin.toUpperCase())
