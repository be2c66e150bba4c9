/*
 * Words the texts of a security screen for one kind of account. The texts are looked up on each
 * call, not when the composable is set up, so callers should call the functions while rendering.
 */
import { interpolate, interpolateOrAppend } from '@common/texts/interpolate'
import type { WebTextKey } from '@common/texts/web'
import type { AccountKind } from '../fields/account/account'
import { useLanguage } from '../session/useLanguage'

/** Inserts "phone number" or "mail address" into texts with "{type}". */
export function useChannelTexts(kind: AccountKind) {
  const { t } = useLanguage()
  const type = () => t(kind === 'phone' ? 'verifyP.phone' : 'emailAddress')
  const text = (key: WebTextKey) => interpolate(t(key), { type: type() })
  return {
    text,
    change: () => interpolateOrAppend(t('modify'), { type: type() }),
  }
}
