/** Over a chain, to another member, or for money. */
export type WithdrawalType = 'lian' | 'internal' | 'fa'

/** Can members sell this coin to each other? */
export const isSellable = (coin: string): boolean => ['USDT', 'DIVE'].includes(coin.toUpperCase())
