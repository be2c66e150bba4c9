import { deviceStorage } from '@common/runtime/deviceStorage'
import { bus, type WebMessage } from '@kit'
import { computed, nextTick, onBeforeUnmount, onMounted, ref, shallowRef, watch, type Ref } from 'vue'
import type { MovableView } from '../../webapp/heldView'
import { useI18nStore } from '../../session/i18n'
import { useRootStore } from '../../session/root'
import { closeChartView, openChartView } from '../../webapp/chartView'
import { chooseStartInterval } from './intervals'
import { indicatorCalls, parseIndicators, type Indicators } from './indicators'
import { chartLocale, createStartQuery } from './createStartQuery'

export interface ChartProps {
  symbol?: string
  symbolType?: string
  priceScale?: number
  poolAddress?: string
  chainId?: number | string
  /** Used until the user has selected one. */
  firstInterval?: string
  /** Whether the chart is visible. */
  isShown?: boolean
}

/** Controls the chart page at this place with the selected pair, interval and indicators. */
export function useCandleChart(props: Required<ChartProps>, place: Ref<HTMLElement | null>) {
  const root = useRootStore()
  let chartView: MovableView | undefined
  const call = (name: string, ...values: unknown[]) => chartView?.view.call(name, ...values)

  const selectedInterval = ref(chooseStartInterval(deviceStorage.candleInterval.get(), props.firstInterval))
  const showIntervalList = ref(deviceStorage.candleIntervals.get())
  const isInBar = computed(() => showIntervalList.value.includes(selectedInterval.value))
  const indicators = shallowRef<Indicators>({ main: [], sub: ['Volume'] })

  const showLoading = ref(true)
  const hasFailed = ref(false)
  const showIndicators = ref(false)
  let isReady = false
  let isRequested = false

  /** The arguments of the chart page's `setSymbol`. */
  const subject = computed(() => [
    props.symbol,
    props.symbolType,
    String(props.priceScale),
    props.poolAddress,
  ])
  let sentSubject: string[] | undefined

  function start(): void {
    if (!isReady || !isRequested) return
    showLoading.value = true
    sentSubject = subject.value
    call(
      'init',
      props.symbolType,
      props.priceScale,
      root.exchangeUrl,
      false,
      createStartQuery(props.symbol, selectedInterval.value, useI18nStore().langCode),
      props.poolAddress,
      String(props.chainId),
      1,
    )
  }

  /** Sent at once, so that the candles always match the pair's name. */
  watch(subject, (next) => {
    if (!sentSubject) return
    if (next[0] !== sentSubject[0]) {
      showLoading.value = true
      hasFailed.value = false
    }
    sentSubject = next
    call('setSymbol', ...next)
  })

  watch(
    () => root.exchangeUrl,
    (line) => sentSubject && call('changeLine', line),
  )

  watch(
    () => useI18nStore().langCode,
    (langCode) => sentSubject && call('setLanguage', chartLocale(langCode)),
  )

  const updateColours = () => call('switchTheme', deviceStorage.colouring.get())
  onBeforeUnmount(bus.on('setKlineSetup', updateColours))

  const handlers: Record<string, (message: WebMessage) => void> = {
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
      updateColours()
    },
    getAllStudies({ list }) {
      indicators.value = parseIndicators(list)
      showIndicators.value = true
    },
  }

  onMounted(() => {
    if (!place.value) return
    const onMessage = (message: WebMessage) => handlers[String(message.action)]?.(message)
    chartView = openChartView(place.value, onMessage, () => props.isShown)
  })
  onBeforeUnmount(() => chartView && closeChartView(chartView))

  return {
    showIntervalList,
    /** The selected interval if the toolbar has it. Otherwise it is in `customerInterval`. */
    interval: computed(() => (isInBar.value ? selectedInterval.value : '')),
    customerInterval: computed(() => (isInBar.value ? '' : selectedInterval.value)),
    indicators,
    showLoading,
    hasFailed,
    showIndicators,

    loadKline(): void {
      isRequested = true
      start()
    },
    /** Waits for new props, which send the pair themselves. */
    async setSymbol(): Promise<void> {
      const previous = sentSubject
      await nextTick()
      if (sentSubject === previous) call('resetData')
    },
    refreshKline(): void {
      hasFailed.value = false
      call('resetData')
    },

    chooseInterval(interval: string): void {
      selectedInterval.value = interval
      deviceStorage.candleInterval.set(interval)
      call('changeInterval', interval)
    },
    changeBar(bar: readonly string[]): void {
      showIntervalList.value = bar
      deviceStorage.candleIntervals.set(bar)
    },
    askForIndicators: () => call('getAllStudies'),
    changeIndicators(after: Indicators): void {
      for (const [name, ...keys] of indicatorCalls(indicators.value, after)) call(name, ...keys)
      indicators.value = after
    },
  }
}
