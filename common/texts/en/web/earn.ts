export const earn = {
  /** Of a term. */
  tian: 'days',
  oneDay: '1 day',
  guzhi: 'value',
}
