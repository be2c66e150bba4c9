/** The sign before an amount, by the code of its currency. */
export const currencySymbol: Readonly<Record<string, string>> = {
  cny: '¥',
  hkd: 'HK$',
  jpy: 'Ұ', // not the yen sign: this one can't be mistaken for the yuan
  usd: '$',
  kor: '₩',
  twd: 'NT$',
  usdt: '₮',
}
