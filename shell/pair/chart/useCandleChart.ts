import { deviceStorage } from '@common/runtime/deviceStorage'
import { bus, type WebMessage } from '@kit'
import { computed, nextTick, onBeforeUnmount, onMounted, ref, shallowRef, watch, type Ref } from 'vue'
import type { MovableView } from '../../webapp/heldView'
import { useI18nStore } from '../../session/i18n'
import { useRootStore } from '../../session/root'
import { closeChartView, openChartView } from '../../webapp/chartView'
import { startInterval } from './intervals'
import { indicatorCalls, indicatorsOf, type Indicators } from './indicators'
import { localeOf, startParameters } from './startParameters'

export interface ChartProps {
  /** The pair, as "BTC/USDT". */
  symbol?: string
  symbolType?: string
  priceScale?: number
  poolAddress?: string
  chainId?: number | string
  /** Until the trader has chosen one. */
  firstInterval?: string
  /** Is it in front? */
  isShown?: boolean
}

/** Leads the chart page in this place: it shows the pair, the interval and the indicators that are chosen here. */
export function useCandleChart(props: Required<ChartProps>, place: Ref<HTMLElement | null>) {
  const root = useRootStore()
  let held: MovableView | undefined
  const call = (name: string, ...values: unknown[]) => held?.view.call(name, ...values)

  const chosen = ref(startInterval(deviceStorage.interval.get(), props.firstInterval))
  const showIntervalList = ref(deviceStorage.intervalBar.get())
  const isInBar = computed(() => showIntervalList.value.includes(chosen.value))
  const indicators = shallowRef<Indicators>({ main: [], sub: ['Volume'] })

  const showLoading = ref(true)
  const hasFailed = ref(false)
  const showIndicators = ref(false)
  let isReady = false
  let isWanted = false

  /** What the candles belong to, as the chart page takes it. */
  const subject = computed(() => [
    props.symbol,
    props.symbolType,
    String(props.priceScale),
    props.poolAddress,
  ])
  let told: string[] | undefined

  function start(): void {
    if (!isReady || !isWanted) return
    showLoading.value = true
    told = subject.value
    call(
      'init',
      props.symbolType,
      props.priceScale,
      root.exchangeUrl,
      false,
      startParameters(props.symbol, chosen.value, useI18nStore().langCode),
      props.poolAddress,
      String(props.chainId),
      1,
    )
  }

  /** Candles never stay under another name than their own, so the page hears of a new pair at once. */
  watch(subject, (next) => {
    if (!told) return
    if (next[0] !== told[0]) {
      showLoading.value = true
      hasFailed.value = false
    }
    told = next
    call('setSymbol', ...next)
  })

  watch(
    () => root.exchangeUrl,
    (line) => told && call('changeLine', line),
  )

  watch(
    () => useI18nStore().langCode,
    (langCode) => told && call('setLanguage', localeOf(langCode)),
  )

  const colour = () => call('switchTheme', deviceStorage.colouring.get())
  onBeforeUnmount(bus.on('setKlineSetup', colour))

  const takes: Record<string, (message: WebMessage) => void> = {
    ready() {
      isReady = true
      start()
    },
    loading() {
      showLoading.value = true
      hasFailed.value = false
    },
    failed: () => (showLoading.value = hasFailed.value = true),
    subscriber() {
      showLoading.value = false
      hasFailed.value = false
      colour()
    },
    getAllStudies({ list }) {
      indicators.value = indicatorsOf(list)
      showIndicators.value = true
    },
  }

  onMounted(() => {
    if (!place.value) return
    const hear = (message: WebMessage) => takes[String(message.action)]?.(message)
    held = openChartView(place.value, hear, () => props.isShown)
  })
  onBeforeUnmount(() => held && closeChartView(held))

  return {
    showIntervalList,
    /** The chosen interval, if the bar shows it, else there is a `customerInterval`. */
    interval: computed(() => (isInBar.value ? chosen.value : '')),
    customerInterval: computed(() => (isInBar.value ? '' : chosen.value)),
    indicators,
    showLoading,
    hasFailed,
    showIndicators,

    loadKline(): void {
      isWanted = true
      start()
    },
    /** Values that change together with this call arrive with the next rendering. */
    async setSymbol(): Promise<void> {
      const before = told
      await nextTick()
      if (told === before) call('resetData')
    },
    refreshKline(): void {
      hasFailed.value = false
      call('resetData')
    },

    chooseInterval(interval: string): void {
      chosen.value = interval
      deviceStorage.interval.set(interval)
      call('changeInterval', interval)
    },
    changeBar(bar: readonly string[]): void {
      showIntervalList.value = bar
      deviceStorage.intervalBar.set(bar)
    },
    askForIndicators: () => call('getAllStudies'),
    changeIndicators(after: Indicators): void {
      for (const [name, ...keys] of indicatorCalls(indicators.value, after)) call(name, ...keys)
      indicators.value = after
    },
  }
}
