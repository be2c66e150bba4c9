import type { TradeSide } from '@common/records/c2c/sides'
import { interpolate } from '@common/texts/interpolate'
import type { Translate } from '@common/texts/web'

/** "Buy 100 USDT", "USDT 판매": some languages put the coin first. */
export const dealTitle = (t: Translate, side: TradeSide, what = ''): string =>
  interpolate(t(side === 'buyer' ? 'buyWhat' : 'sellWhat'), { what })
