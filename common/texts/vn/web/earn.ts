import type * as en from '../../en/web/earn'

export const earn: typeof en.earn = {
  /** Of a term. */
  tian: 'ngày',
  oneDay: '1 ngày',
  guzhi: '(giá trị)',
}
