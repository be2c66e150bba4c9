/** The price of one USDT in the display currencies. */
const rates: Partial<Record<string, number>> = {
  usd: 1,
  cny: 7.12,
  hkd: 7.79,
  jpy: 151.4,
  twd: 32.3,
  kor: 1392,
}

export const fiatRate = (currency = ''): number | undefined => rates[currency.toLowerCase()]

export const allRates = () => Object.entries(rates).map(([fullName, rate = 1]) => ({ fullName, rate }))
