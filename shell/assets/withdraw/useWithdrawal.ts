import { isRecord, succeeded, type Envelope } from '@common/backend/endpoint'
import { markets } from '@common/backend/markets'
import { wallets, type WithdrawRequest } from '@common/backend/wallets'
import { untilLeft, useBusy } from '@common/asking/busy'
import { latest } from '@common/asking/latest'
import { figure } from '@common/numbers'
import type { Codes } from '@common/proofs/channels'
import type { CoinInformation } from '@common/records/markets'
import type { CoinNetwork, Figure } from '@common/records/wallets'
import { ways } from '@common/ways'
import { pages, toast, usePage } from '@kit'
import { computed, shallowRef, watch } from 'vue'
import { useFirstLoad } from '@common/asking/useFirstLoad'
import { call } from '../../requests/exchange'
import { useTexts } from '../../session/i18n'
import { forgetOrderOnShow } from '../../session/orderOnShow'
import { refreshSecurity } from '../../session/refreshMember'
import { onOtherMember } from '../../session/onOtherMember'
import { useUserStore } from '../../session/user'
import { askPopup } from '../../views/askPopup'
import { calmly, tellRefusal } from '@common/asking/outcome'
import { may } from '../gate'
import { useNetworks } from '../networks'
import { assetPopups } from '../popups'
import { tellSent, useSending } from '../sending'
import { useDestination } from './useDestination'
import { problemWith, summaryOf, wholeAmount, type Problem, type Summary } from './withdrawal'

const records = ways.records.chain({ type: 'withdraw' })

/** What is confirmed with codes is exactly what was checked before. */
interface Checked {
  request: WithdrawRequest
  network: CoinNetwork
  summary: Summary
}

/** One coin on its way to an address outside. */
export function useWithdrawal(unit: string) {
  const t = useTexts()
  const page = usePage()
  const user = useUserStore()
  const known = useNetworks()
  const sending = useSending()

  const amount = shallowRef('')
  const balance = shallowRef<Figure>()
  const information = shallowRef<CoinInformation>()
  /** In US dollars. */
  const rate = shallowRef<Figure>()

  const coin = computed(() => known.coins?.find((each) => each.unit === unit))
  const networks = computed(
    () => known.networks?.filter(({ coinName }) => coinName === coin.value?.name) ?? [],
  )
  const destination = useDestination(unit, () => networks.value)
  const { network } = destination
  const summary = computed(() => summaryOf(amount.value, network.value))

  const member = () => user.quonUserInfo.id
  const next = latest(member)
  async function load(): Promise<boolean | Envelope> {
    const isWanted = next()
    void call(markets.coinInfo, { unit }).then((answer) => {
      if (isRecord(answer)) information.value = answer
    })
    void call(markets.coinRate, { coin: unit }).then((answer) => {
      if (succeeded(answer)) rate.value = answer.data
    })
    const [outcome] = await Promise.all([known.load(), refreshSecurity()])
    if (outcome !== true || !coin.value) return outcome
    const answer = await call(wallets.coinBalance, { coinName: coin.value.name })
    if (!isWanted()) return false
    if (!succeeded(answer)) return answer
    balance.value = answer.data
    return true
  }
  const firstLoad = useFirstLoad(load, member)

  page.onShow(() => {
    forgetOrderOnShow()
    if (firstLoad.state === 'there') void firstLoad.renew()
  })

  function takeAll(): void {
    if (balance.value !== undefined && coin.value)
      amount.value = wholeAmount(balance.value, network.value, coin.value.withdrawScale)
  }

  function textOf(problem: Problem): string {
    const texts = t.value
    if (problem.is === 'eaten') return texts.actualCurrencyZero
    const text = {
      large: texts.danrizuida,
      small: texts.danbizuixiao,
      unaffordable: texts.drawableCurrencyCount,
      unidentified: texts.dayMaxWithdraw,
    }[problem.is]
    const limit = figure(problem.limit, 20)
    return `${text} ${limit} ${problem.is === 'unidentified' ? 'USDT' : unit}`
  }

  const problem = computed(() =>
    network.value && balance.value !== undefined && summary.value.amount
      ? problemWith(summary.value, {
          network: network.value,
          balance: balance.value,
          price: information.value?.usdRate,
          isIdentified: Boolean(user.userSetting.realName),
        })
      : undefined,
  )

  const { busy, run } = useBusy()
  const checked = shallowRef<Checked>()
  /** It waits for the member's codes. */
  const isWaiting = shallowRef(false)

  watch(member, () => {
    isWaiting.value = false
    balance.value = undefined
  })
  onOtherMember(() => {
    destination.forget()
    amount.value = ''
  })

  const check = () =>
    run(async () => {
      const asker = member()
      // Nobody is asked anything on another page.
      const isGone = () => asker !== member() || !page.isShown()
      const [target, sum, { address, memo }] = [network.value, summary.value, destination.entered]
      if (!coin.value || !target || !address || !sum.amount || balance.value === undefined) return
      if (problem.value) return toast(textOf(problem.value))
      const { protocol } = target
      const fits = await call(wallets.checkAddressChain, { protocol, address })
      if (!succeeded(fits)) return tellRefusal(fits)
      const saved = await call(wallets.checkAddress, { address })
      if (saved.isLost) return tellRefusal(saved)
      // For an address that nobody vouches for the member does it himself, after he has read what can happen.
      if (isGone() || (!succeeded(saved) && !(await askPopup(assetPopups.risk)))) return
      if (!(await may('withdrawal')) || isGone()) return
      checked.value = {
        network: target,
        summary: sum,
        request: {
          coinName: coin.value.name,
          coinprotocol: protocol,
          address,
          money: sum.amount.toFixed(),
          memoTag: target.memoAddress ? memo : '',
        },
      }
      isWaiting.value = true
    })

  const send = ({ mail = '', phone: mobile = '', google = '' }: Codes) =>
    run(async () => {
      if (!checked.value) return
      const request = {
        ...checked.value.request,
        emailCode: mail,
        mobileCode: mobile,
        googleCode: google,
      }
      const answer = await sending.run(() => calmly(call(wallets.withdrawCreate, request)))
      if (!answer) return
      const isRefused = !succeeded(answer) && !answer.isLost
      if (succeeded(answer) && page.isShown()) {
        pages.replace(ways.money.withdrawn({ id: answer.data?.id }))
        return untilLeft
      }
      // Who comes back finds the form empty: what it held is on its way. After a slip he goes on.
      if (!isRefused) {
        isWaiting.value = false
        amount.value = ''
      }
      await tellSent(answer, {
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
    picture: computed(() => information.value?.imgUrl),
    load: firstLoad,
    chooseNetwork: () => destination.chooseNetwork(rate.value),
    takeAll,
    openRecords: () => pages.open(records),
    isReady: computed(() =>
      Boolean(
        destination.entered.address && network.value && summary.value.amount && balance.value !== undefined,
      ),
    ),
    busy: computed(() => busy.value || sending.busy),
    check,
    checked,
    isWaiting,
    send,
  }
}
