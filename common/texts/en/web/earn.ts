export const earn = {
  /** Of a term. */
  tian: 'days',
  guzhi: 'value',
}
