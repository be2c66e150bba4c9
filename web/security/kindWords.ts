import { interpolate, interpolateOrAppend } from '@common/texts/interpolate'
import type { WebTextKey } from '@common/texts/web'
import type { AccountKind } from '../fields/account/account'
import { useLanguage } from '../session/useLanguage'

/** Texts that say "{type}" speak of a phone number or of a mail address. */
export function useKindWords(kind: AccountKind) {
  const { t } = useLanguage()
  const type = () => t(kind === 'phone' ? 'verifyP.phone' : 'emailAddress')
  const words = (key: WebTextKey) => interpolate(t(key), { type: type() })
  return {
    words,
    /** What its change is called. */
    change: () => interpolateOrAppend(t('modify'), { type: type() }),
  }
}
