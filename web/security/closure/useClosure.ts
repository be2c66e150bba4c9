/*
 * Holds the state of the form that closes an account. `sendCode` sends a code to the chosen
 * channel, `checkCode` has it accepted and opens the confirmation, and `close` sends the password,
 * the authenticator code if there is one, and the ticket. Refusals leave the form open for another
 * try; success ends the session and forgets the remembered login.
 */
import { succeeded } from '@common/backend/endpoint'
import { closure, security, verificationRequiredCode } from '@common/backend/security'
import { wallets } from '@common/backend/wallets'
import { formatDecimal } from '@common/numbers'
import { toDecimalOrZero } from '@common/numbers/decimal'
import { useBusy } from '@common/async/busy'
import { useCountDown } from '@common/async/countDown'
import { call, toast } from '@common/runtime/runtime'
import { computed, reactive, ref, shallowRef } from 'vue'
import type { AccountKind } from '../../fields/account/account'
import { forgetLogin } from '../../fields/account/rememberedLogin'
import { dataOf, showError } from '@common/async/outcome'
import { endSession } from '../../session/endSession'
import { useLanguage } from '../../session/useLanguage'
import { useUserInfo } from '../../session/useUserInfo'
import type { SolveCaptcha } from '../../verification/captcha/captchaToken'
import { useAccountCode } from '../../verification/useAccountCode'
import { parseClosureCheck } from './closureCheck'

/** `ticket` comes from `useClosureCheck`. */
export function useClosure(ticket: string, solve: SolveCaptcha) {
  const { t } = useLanguage()
  const { userSetting } = useUserInfo()
  const { busy, run } = useBusy()
  const { busy: isSending, send } = useAccountCode('CLOSURE', solve)
  const { left, isRunning, start } = useCountDown()

  const step = shallowRef<'channel' | 'request' | 'code' | 'closed'>('channel')
  const kind = shallowRef<AccountKind>()
  const code = ref('')
  /** The accepted code is used up but stays valid, so the confirmation can be reopened. */
  let isCodeAccepted = false
  const isConfirming = shallowRef(false)
  const remainingAssets = shallowRef('')
  /** Reasons that have come up since the check. */
  const reasons = shallowRef<readonly string[]>()
  const credentials = reactive({ password: '', google: '' })
  // The authenticator code is asked for only while the setting is 1, and `isReady` follows when
  // the setting changes.
  const needsAuthenticator = computed(() => userSetting.value.googleStatus === 1)
  const isReady = computed(
    () => credentials.password !== '' && (!needsAuthenticator.value || credentials.google !== ''),
  )

  async function sendCode() {
    // While the countdown runs, no further code is requested; the member is told to wait.
    if (isRunning.value) return toast(t('delayGetRegCode'))
    // Without a chosen channel, or if the sending fails, neither the step nor the countdown
    // changes.
    if (!kind.value || !(await send(kind.value))) return
    step.value = 'code'
    start(60_000)
  }

  async function checkCode() {
    // Sending the same code again could be refused, so an accepted one skips the check and only
    // reopens the dialog.
    if (isCodeAccepted) return void (isConfirming.value = true)
    const isPhone = kind.value === 'phone'
    if (!code.value) return toast(t(isPhone ? 'duanxinyanzma' : 'qingshuryouxyzm'))
    await run(async () => {
      const type = isPhone ? 'CLOSURE_PHONE' : 'CLOSURE_MAIL'
      const response = await call(security.checkCode, { type, code: code.value })
      if (!succeeded(response)) return showError(response)
      // Loaded before the dialog opens, so that it can show at once what would be left in the
      // account.
      remainingAssets.value = await fetchRemainingAssets()
      isCodeAccepted = isConfirming.value = true
    })
  }

  async function close() {
    if (!isReady.value) return
    await run(async () => {
      // `code` is the ticket here, not the code that the member typed; that one was used in
      // `checkCode`.
      const response = await call(closure.confirm, { ...credentials, code: ticket })
      // The exchange wants a fresh verification: the dialog closes, and the next `checkCode` asks
      // the exchange again instead of reopening it.
      if (response.code === verificationRequiredCode) isCodeAccepted = isConfirming.value = false
      // Looked at before the code, since a refusal may carry them: ["0", "assets"] gives
      // ["assets"], which is shown instead of the error message.
      const newReasons = parseClosureCheck(response.data).reasons
      if (newReasons.length) return void (reasons.value = newReasons)
      if (!succeeded(response)) return showError(response)
      isConfirming.value = false
      // Reached only on success; until then the session must last, as the member may have to try
      // again.
      step.value = 'closed'
      endSession()
      forgetLogin()
    })
  }

  return {
    step,
    kind,
    code,
    busy,
    isSending,
    secondsLeft: computed(() => left.value.minutes * 60 + left.value.seconds),
    sendCode,
    checkCode,
    isConfirming,
    remainingAssets,
    reasons,
    credentials,
    needsAuthenticator,
    close,
  }
}

async function fetchRemainingAssets(): Promise<string> {
  // A wallet that yields no data counts as empty, so it doesn't keep the confirmation from
  // opening.
  const [spot = [], futures] = await Promise.all([
    dataOf(call(wallets.assets)),
    dataOf(call(wallets.swapWallet)),
  ])
  const amounts = new Map<string, ReturnType<typeof toDecimalOrZero>>()
  // Available and frozen amounts of a unit are added up: 2 and 0.5 make 2.5, and futures equity
  // joins the entry of its own unit.
  const add = (unit: string, amount: unknown) =>
    amounts.set(unit, toDecimalOrZero(amount).plus(amounts.get(unit) ?? 0))
  for (const { coin, balance, frozenBalance } of spot) {
    add(coin.unit, balance)
    add(coin.unit, frozenBalance)
  }
  // Equity without a unit is counted as USDT.
  if (futures) add(futures.coinUnit || 'USDT', futures.equity)
  return [...amounts]
    .filter(([, amount]) => amount.greaterThan(0))
    .map(([unit, amount]) => `${formatDecimal(amount)} ${unit}`)
    .join(', ')
}
