import { account } from '@common/backend/account'
import { succeeded } from '@common/backend/endpoint'
import { wallets } from '@common/backend/wallets'
import { readPaymentCode } from '@common/money/paymentCode'
import { toDecimalOrZero } from '@common/numbers/decimal'
import { availableIn } from '@common/records/wallets'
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

/** From the first look at a code until its pop-up is closed. */
let isPaying = false

/**
 * Takes a member from a merchant's payment code to the pop-up in which he pays. A second code has to wait until the
 * first payment is over.
 */
export async function startPayment(code: string): Promise<void> {
  if (isPaying) return
  const texts = useTexts().value
  const payer = memberId()
  if (!payer) return toast(texts.loginToPay)
  const order = readPaymentCode(code, readSettings().paySignKey)
  if (!order) return toast(texts.zhifsb)

  isPaying = true
  waiting.show()
  try {
    const [setting, wallet] = await Promise.all([
      call(account.userSetting),
      call(wallets.assetsCoin, { coin: order.coinSign }),
    ])
    waiting.close()
    // A member who has logged in meanwhile is asked for nothing.
    if (payer !== memberId()) return
    if (!succeeded(setting) || !setting.data) return showError(setting)
    useUserStore().setUserSetting(setting.data)
    if (setting.data.phoneVerified !== 1) return void (await openPopup(homePopups.phoneNeeded))
    if (!(await checkPermission('payment'))) return
    if (!succeeded(wallet) || !wallet.data) return showError(wallet)
    const orderInfo = {
      ...order,
      // Who has never had the coin has nothing of it.
      balance: toDecimalOrZero(availableIn(wallet.data)).toFixed(),
      phone: setting.data.mobilePhone,
      picture: wallet.data.coin?.imgUrl,
    }
    await openPopup(homePopups.payment, { orderInfo })
  } finally {
    waiting.close()
    isPaying = false
  }
}
