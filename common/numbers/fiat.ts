export const currencySymbol: Readonly<Record<string, string>> = {
  cny: '¥',
  hkd: 'HK$',
  jpy: 'Ұ', // the yen sign would look like that of the yuan
  usd: '$',
  kor: '₩',
  twd: 'NT$',
  usdt: '₮',
}
