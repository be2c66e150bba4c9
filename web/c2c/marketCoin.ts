/** The one coin whose ads the market shows. */
export const marketCoin = 'USDT'
