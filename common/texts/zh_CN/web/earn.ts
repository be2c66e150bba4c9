import type * as en from '../../en/web/earn'

export const earn: typeof en.earn = {
  /** Of a term. */
  tian: '天',
  inDays: '{count} 天',
  guzhi: '估值',
}
