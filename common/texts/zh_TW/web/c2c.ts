import type * as en from '../../en/web/c2c'

export const c2c: typeof en.c2c = {
  number: '數量',
}
