export type WithdrawalType = 'network' | 'member' | 'sale'

/** Whether members can trade the coin for cash. The list of C2C ads shows only USDT. */
export const isSellable = (coin: string): boolean => ['USDT', 'DIVE'].includes(coin.toUpperCase())
