export const earn = {
  /** After the field for a term. */
  tian: '{count|day|days}',
  inDays: '{count} {count|day|days}',
  guzhi: 'value',
}
