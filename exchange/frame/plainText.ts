import { lineIn } from '@common/texts/seen'

/** A name or a number as others read it: no two different ones look the same. */
export const plainText = (text = ''): string => lineIn(text.normalize('NFKC'))
