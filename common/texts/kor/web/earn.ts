import type * as en from '../../en/web/earn'

export const earn: typeof en.earn = {
  /** Of a term. */
  tian: '일',
  inDays: '{count}일',
  guzhi: '평가액',
}
