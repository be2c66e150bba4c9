/*
 * Gathers what screens show about the member from the user and root stores, and adds the invite
 * link and logging out. The values are refs and computed values, so they follow the stores even
 * when a setter replaces a whole record. isLogin depends on the id in the loaded record, so a
 * stored token alone doesn't make it true.
 */
import { withQuery } from '@common/texts/addresses'
import { account } from '@common/backend/account'
import { succeeded } from '@common/backend/endpoint'
import { useBusy } from '@common/async/busy'
import { readSettings } from '@common/runtime/settings'
import { storeToRefs } from 'pinia'
import { computed } from 'vue'
import { useRootStore } from './rootStore'
import { useUserStore } from './userStore'
import { showError } from '@common/async/outcome'
import { post } from '../page/bridge'
import { call } from '../requests/exchange'
import { forgetMember } from '../requests/session'

export function useUserInfo() {
  const user = useUserStore()
  const { userInfo, setting: userSetting } = storeToRefs(user)
  const { currency, currencySymbol } = storeToRefs(useRootStore())
  const { run } = useBusy()

  /** Logs out. Without `done`, the app logs out too and closes the page. */
  const logout = (done?: () => void) =>
    run(async () => {
      const response = await call(account.logout)
      // A refused logout keeps the session, so the user sees the error and can try again. The
      // member is forgotten only after a success.
      if (!succeeded(response)) return showError(response)
      forgetMember()
      // The app hears of it a second later. The timer isn't awaited, so the task given to run ends
      // before that.
      if (done) done()
      else setTimeout(() => post({ action: 'logout' }), 1000)
    })

  return {
    userInfo,
    isLogin: computed(() => Boolean(userInfo.value.id)),
    userSetting,
    currency,
    currencySymbol,
    inviteLink: computed(() =>
      withQuery(`${readSettings().shareSite}/register`, {
        promotionCode: userInfo.value.promotionCode ?? '',
      }),
    ),
    getUserInfo: user.getUserInfo,
    getSetting: user.getSetting,
    logout,
  }
}
