import type { TradeSide } from '@common/records/c2c/sides'
import { fill } from '@common/texts/fill'
import type { TextOf } from '@common/texts/web'

/** "Buy 100 USDT", "USDT 판매": some languages name the coin first. */
export const dealTitle = (t: TextOf, side: TradeSide, what = ''): string =>
  fill(t(side === 'buyer' ? 'buyWhat' : 'sellWhat'), { what })
