/*
 * Names lengths of time in Vietnamese; a count of 30 gives "30 ngày".
 */
import type * as en from '../../en/web/earn'

export const earn: typeof en.earn = {
  /** Of a term. */
  tian: 'ngày',
  inDays: '{count} ngày',
  guzhi: '(giá trị)',
}
