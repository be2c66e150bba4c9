import { deviceStorage } from '@common/runtime/deviceStorage'
import { account } from '@common/backend/account'
import { succeeded } from '@common/backend/endpoint'
import { setPageLanguage } from '../session/dictionary'
import { call } from '../requests/exchange'
import { readMemberId, readToken } from '../requests/session'
import { useRootStore } from '../session/rootStore'
import { useUserStore } from '../session/userStore'

export async function prepareScreen(): Promise<void> {
  const root = useRootStore()
  const langCode = deviceStorage.language.get() || root.langCode
  const currency = deviceStorage.currency.get() || root.currency
  deviceStorage.language.set(langCode)
  deviceStorage.currency.set(currency)
  root.setCurrency(currency)
  forgetPreviousMember()
  await setPageLanguage(langCode)
  if (readToken()) void checkMember()
}

/** A preloaded page may open for another member or a guest. */
function forgetPreviousMember(): void {
  const user = useUserStore()
  const { id } = user.userInfo
  const current = readMemberId()
  if (id && (!readToken() || (current && current !== String(id)))) user.$reset()
}

async function checkMember(): Promise<void> {
  const user = useUserStore()
  const check = await call(account.checkLogin)
  if (succeeded(check) && check.data) await user.getUserInfo()
  // `call` has already dropped an expired session.
  if (!readToken()) user.setUserInfo({})
}
