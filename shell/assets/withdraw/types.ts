/** Over a network, to another member, or as a sale. */
export type WithdrawalType = 'lian' | 'internal' | 'fa'

/** Whether members can trade the coin for cash. The list of C2C ads shows only USDT. */
export const isSellable = (coin: string): boolean => ['USDT', 'DIVE'].includes(coin.toUpperCase())
