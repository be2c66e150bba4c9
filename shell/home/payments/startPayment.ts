/*
 * Turns a scanned code into the payment pop-up, or tells the user why he can't pay. The code is
 * checked on the phone first, then the security settings and the coin's wallet are loaded
 * together. The settings are stored in the user store on the way, and the wallet's balance is
 * added to the order that the pop-up receives.
 */
import { account } from '@common/backend/account'
import { succeeded } from '@common/backend/endpoint'
import { wallets } from '@common/backend/wallets'
import { readPaymentCode } from '@common/money/paymentCode'
import { toDecimalOrZero } from '@common/numbers/decimal'
import { availableIn } from '@common/records/wallets'
import { deviceStorage } from '@common/runtime/deviceStorage'
import { memberId } from '@common/runtime/runtime'
import { readSettings } from '@common/runtime/settings'
import { toast, waiting } from '@kit'
import { call } from '../../requests/exchange'
import { checkPermission } from '../../assets/permission'
import { useTexts } from '../../session/i18n'
import { useUserStore } from '../../session/user'
import { openPopup } from '../../views/openPopup'
import { showError } from '@common/async/outcome'
import { homePopups } from '../popups'

/**
 * The token of the session whose payment is under way. A code scanned in another session isn't
 * held up by it.
 */
let payingSession: string | undefined

/** Further codes are ignored until the payment's pop-up is closed. */
export async function startPayment(code: string): Promise<void> {
  const session = deviceStorage.token.get()
  if (session === payingSession) return
  const texts = useTexts().value
  if (!memberId()) return toast(texts.loginToPay)
  const order = readPaymentCode(code, readSettings().paySignKey)
  if (!order) return toast(texts.zhifsb)

  // Set only after the checks that return early, since they lie outside the `try` that resets it.
  payingSession = session
  waiting.show()
  try {
    const [setting, wallet] = await Promise.all([
      call(account.userSetting),
      call(wallets.spotWallet, { coin: order.coinSign }),
    ])
    waiting.close()
    // The settings are judged before the wallet, so if both requests fail, the user sees the error
    // of the settings.
    if (!succeeded(setting) || !setting.data) return showError(setting)
    useUserStore().setUserSetting(setting.data)
    if (setting.data.phoneVerified !== 1) return void (await openPopup(homePopups.phoneNeeded))
    if (!(await checkPermission('payment'))) return
    if (!succeeded(wallet) || !wallet.data) return showError(wallet)
    const orderInfo = {
      ...order,
      // A coin that the user never had has no balance.
      balance: toDecimalOrZero(availableIn(wallet.data)).toFixed(),
      phone: setting.data.mobilePhone,
      picture: wallet.data.coin?.imgUrl,
    }
    // Awaited so that `finally` doesn't admit another code before the pop-up closes.
    await openPopup(homePopups.payment, { orderInfo })
  } finally {
    waiting.close()
    payingSession = undefined
  }
}
