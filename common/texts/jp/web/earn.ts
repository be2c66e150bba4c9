import type * as en from '../../en/web/earn'

export const earn: typeof en.earn = {
  /** Of a term. */
  tian: '日',
  inDays: '{count}日',
  guzhi: '評価額',
}
