export const earn = {
  /** Behind the field of a term. */
  tian: '{count|day|days}',
  inDays: '{count} {count|day|days}',
  guzhi: 'value',
}
