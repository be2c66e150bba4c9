/*
 * Takes a withdrawal to an outside address through two steps that share one busy state. check()
 * validates the form, has the address checked and stores a complete request; send() adds the codes
 * to that request and creates the withdrawal. As send() doesn't read the fields again, later
 * changes to the form have no effect on what goes out. Balance and coin come from useCoin(),
 * address and network from useDestination().
 */
import { succeeded } from '@common/backend/endpoint'
import { wallets, type WithdrawRequest } from '@common/backend/wallets'
import { untilPageCloses, useBusy } from '@common/async/busy'
import { formatDecimal } from '@common/numbers'
import type { Codes } from '@common/verification/channels'
import type { CoinNetwork } from '@common/records/wallets'
import { routes } from '@common/routes'
import { pages, toast, usePage } from '@kit'
import { computed, shallowRef, watch } from 'vue'
import { call } from '../../requests/exchange'
import { useTexts } from '../../session/i18n'
import { clearVisibleOrder } from '../../session/visibleOrder'
import { useUserStore } from '../../session/user'
import { openPopup } from '../../views/openPopup'
import { showError } from '@common/async/outcome'
import { checkPermission } from '../permission'
import { assetPopups } from '../popups'
import { showTransferOutcome } from '../transferOutcome'
import { useCoin } from './useCoin'
import { useDestination } from './useDestination'
import { findProblem, createSummary, maxAmount, type Problem, type Summary } from './withdrawal'

const records = routes.records.chain({ type: 'withdraw' })

/**
 * What check() let through. Network and summary are kept beside the request, so that the figures
 * belonging to it remain available when the form changes.
 */
interface CheckedWithdrawal {
  request: WithdrawRequest
  network: CoinNetwork
  summary: Summary
}

export function useWithdrawal(coinCode: string) {
  const t = useTexts()
  const page = usePage()
  const user = useUserStore()

  const amount = shallowRef('')
  const { coin, networks, balance, price, picture, rate, load } = useCoin(coinCode)
  const destination = useDestination(coinCode, () => networks.value)
  const { network } = destination
  const summary = computed(() => createSummary(amount.value, network.value))

  page.onShow(clearVisibleOrder)

  // Does nothing until balance and coin are loaded, since the coin tells how many decimals are
  // allowed.
  function fillMax(): void {
    if (balance.value !== undefined && coin.value)
      amount.value = maxAmount(balance.value, network.value, coin.value.withdrawScale)
  }

  function problemText(problem: Problem): string {
    const texts = t.value
    // The one problem without a limit. Returning here narrows the type, so that problem.limit can
    // be read below.
    if (problem.is === 'belowFee') return texts.actualCurrencyZero
    const text = {
      large: texts.danrizuida,
      small: texts.danbizuixiao,
      unaffordable: texts.drawableCurrencyCount,
      unidentified: texts.dayMaxWithdraw,
    }[problem.is]
    const limit = formatDecimal(problem.limit, 20)
    // The limit for members without a proven identity is measured in USDT, the others in the coin
    // itself.
    return `${text} ${limit} ${problem.is === 'unidentified' ? 'USDT' : coinCode}`
  }

  // Also undefined while network, balance or amount is missing, so "no problem" doesn't mean
  // "ready". check() and isReady test for these themselves.
  const problem = computed(() =>
    network.value && balance.value !== undefined && summary.value.amount
      ? findProblem(summary.value, {
          network: network.value,
          balance: balance.value,
          price: price.value,
          isIdentified: Boolean(user.userSetting.realName),
        })
      : undefined,
  )

  const { busy, run } = useBusy()
  const checked = shallowRef<CheckedWithdrawal>()
  const isVerifying = shallowRef(false)

  // The checked request belongs to the member who filled in the form, so its verification closes
  // when the member changes.
  watch(
    () => user.quonUserInfo.id,
    () => (isVerifying.value = false),
  )

  const check = () =>
    run(async () => {
      // Network, amount, address and memo are read before the first await. What the member changes
      // during the requests stays out of this withdrawal.
      const [checkedNetwork, checkedSummary] = [network.value, summary.value]
      const { address, memo } = destination.entered
      if (!coin.value || !checkedNetwork || !address) return
      if (!checkedSummary.amount || balance.value === undefined) return
      if (problem.value) return toast(problemText(problem.value))
      const { protocol } = checkedNetwork
      const chainCheck = await call(wallets.checkAddressChain, { protocol, address })
      if (!succeeded(chainCheck)) return showError(chainCheck)
      const bookCheck = await call(wallets.isAddressSaved, { address })
      // A lost answer says nothing about the address, so it ends the check. A refusal goes on to
      // the question about the risk.
      if (bookCheck.isLost) return showError(bookCheck)
      // For an unverified address the user has to accept the risk.
      // On another page no dialog opens.
      if (!page.isShown() || (!succeeded(bookCheck) && !(await openPopup(assetPopups.risk)))) return
      // The page is looked at again after the wait, so that the codes don't open for a member who
      // has left it.
      if (!(await checkPermission('withdrawal')) || !page.isShown()) return
      // The amount goes out with the fee still in it: of 25.5 with a fee of 0.25, the request says
      // 25.5 and 25.25 arrive. toFixed() writes small amounts without an exponent. A memo typed
      // for a network that takes none is dropped.
      checked.value = {
        network: checkedNetwork,
        summary: checkedSummary,
        request: {
          coinName: coin.value.name,
          coinprotocol: protocol,
          address,
          money: checkedSummary.amount.toFixed(),
          memoTag: checkedNetwork.memoAddress ? memo : '',
        },
      }
      isVerifying.value = true
    })

  const send = ({ mail = '', phone: mobile = '', google = '' }: Codes) =>
    run(async () => {
      // Stays set after a refusal, so the same request can be sent again with other codes.
      if (!checked.value) return
      const request = {
        ...checked.value.request,
        emailCode: mail,
        mobileCode: mobile,
        googleCode: google,
      }
      const response = await call(wallets.withdrawCreate, request)
      // If the member has left the page, a success skips this branch and is handed to
      // showTransferOutcome() below.
      if (succeeded(response) && page.isShown()) {
        pages.replace(routes.money.withdrawn({ id: response.data?.id }))
        return untilPageCloses
      }
      // Clears the form, because the withdrawal may have been executed. After a refusal the user can correct the codes.
      if (succeeded(response) || response.isUnknown) {
        isVerifying.value = false
        amount.value = ''
      }
      await showTransferOutcome(response, {
        page,
        done: t.value.requestSubmitted,
        failed: t.value.fail,
        showBills: () => pages.replace(records),
      })
    })

  return {
    amount,
    coin,
    destination,
    balance,
    summary,
    problem,
    picture,
    load,
    chooseNetwork: () => destination.chooseNetwork(rate.value),
    fillMax,
    openRecords: () => pages.open(records),
    isReady: computed(() =>
      Boolean(
        destination.entered.address && network.value && summary.value.amount && balance.value !== undefined,
      ),
    ),
    busy,
    check,
    checked,
    isVerifying,
    send,
  }
}
