import { deviceStorage } from '@common/runtime/deviceStorage'
import { account } from '@common/backend/account'
import { succeeded } from '@common/backend/endpoint'
import { setPageLanguage } from '../session/dictionary'
import { call } from '../requests/exchange'
import { readMemberId, readToken } from '../requests/session'
import { useRootStore } from '../session/rootStore'
import { useUserStore } from '../session/userStore'

/** Before any screen shows: language, currency and texts are there, and the member's record is on its way. */
export async function prepareScreen(): Promise<void> {
  const root = useRootStore()
  const langCode = deviceStorage.language.get() || root.langCode
  const currency = deviceStorage.currency.get() || root.currency
  deviceStorage.language.set(langCode)
  deviceStorage.currency.set(currency)
  root.setCurrency(currency)
  forgetFormerMember()
  await setPageLanguage(langCode)
  if (readToken()) void checkMember()
}

/** A page that was started ahead may meet another member than it was started for, or a guest. */
function forgetFormerMember(): void {
  const user = useUserStore()
  const { id } = user.userInfo
  const current = readMemberId()
  if (id && (!readToken() || (current && current !== String(id)))) user.$reset()
}

async function checkMember(): Promise<void> {
  const user = useUserStore()
  const check = await call(account.checkLogin)
  if (succeeded(check) && check.data) await user.getUserInfo()
  // The request itself has dropped a session that is gone.
  if (!readToken()) user.setUserInfo({})
}
