import { cleanLine } from '@common/texts/cleanInput'

/** Normalizes a name or number, so that different ones never look the same. */
export const normalizeText = (text = ''): string => cleanLine(text.normalize('NFKC'))
