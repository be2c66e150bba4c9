/** The only coin on the C2C market. */
export const marketCoin = 'USDT'
