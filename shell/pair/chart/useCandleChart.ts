/*
 * Connects a pair's candle chart, which runs in a view of its own, with Vue state. Messages from
 * the view reach `handlers`, which set the refs, and `call` sends commands back. The first `init`
 * waits for both the view's `ready` message and `loadKline`; from then on, changes of pair,
 * exchange address or language are forwarded as they happen. The chosen interval and the toolbar
 * are kept in the device's storage, whereas the indicators are read from the chart itself.
 */
import { deviceStorage } from '@common/runtime/deviceStorage'
import { bus, type WebMessage } from '@kit'
import { computed, nextTick, onBeforeUnmount, onMounted, ref, shallowRef, watch, type Ref } from 'vue'
import type { MovableView } from '../../webapp/movableView'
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
  isShown?: boolean
}

export function useCandleChart(props: Required<ChartProps>, container: Ref<HTMLElement | null>) {
  const root = useRootStore()
  let chartView: MovableView | undefined
  // Does nothing until `onMounted` has opened the view, or if there was no container to open it
  // in.
  const call = (name: string, ...values: unknown[]) => chartView?.view.call(name, ...values)

  const selectedInterval = ref(chooseStartInterval(deviceStorage.candleInterval.get(), props.firstInterval))
  const toolbarIntervals = ref(deviceStorage.candleIntervals.get())
  // Decides which of `interval` and `otherInterval` holds the selection; the other one is an empty
  // text.
  const isInToolbar = computed(() => toolbarIntervals.value.includes(selectedInterval.value))
  const indicators = shallowRef<Indicators>({ main: [], sub: ['Volume'] })

  const isCovered = ref(true)
  const hasFailed = ref(false)
  const isIndicatorSheetOpen = ref(false)
  let isReady = false
  let isRequested = false

  const symbolArguments = computed(() => [
    props.symbol,
    props.symbolType,
    String(props.priceScale),
    props.poolAddress,
  ])
  // Stays undefined until `start` sends `init`, so it also tells the watchers whether the chart
  // can take changes. Earlier changes need no call, because `start` reads the current values.
  let sentArguments: string[] | undefined

  function start(): void {
    // `ready` and `loadKline` may come in either order; whichever is second gets past this line.
    if (!isReady || !isRequested) return
    isCovered.value = true
    sentArguments = symbolArguments.value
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
  watch(symbolArguments, (next) => {
    if (!sentArguments) return
    // Only another symbol covers the chart and clears a failure. A new price scale, for instance,
    // is sent while the candles stay visible.
    if (next[0] !== sentArguments[0]) {
      isCovered.value = true
      hasFailed.value = false
    }
    sentArguments = next
    call('setSymbol', ...next)
  })

  watch(
    () => root.exchangeUrl,
    (line) => sentArguments && call('changeLine', line),
  )

  watch(
    () => useI18nStore().langCode,
    (langCode) => sentArguments && call('setLanguage', chartLocale(langCode)),
  )

  const updateColours = () => call('switchTheme', deviceStorage.colouring.get())
  onBeforeUnmount(bus.on('setKlineSetup', updateColours))

  const handlers: Record<string, (message: WebMessage) => void> = {
    ready() {
      isReady = true
      start()
    },
    loading() {
      isCovered.value = true
      hasFailed.value = false
    },
    failed: () => (isCovered.value = hasFailed.value = true),
    subscriber() {
      isCovered.value = false
      hasFailed.value = false
      updateColours()
    },
    getAllStudies({ list }) {
      indicators.value = parseIndicators(list)
      isIndicatorSheetOpen.value = true
    },
  }

  onMounted(() => {
    if (!container.value) return
    const onMessage = (message: WebMessage) => handlers[String(message.action)]?.(message)
    chartView = openChartView(container.value, onMessage, () => props.isShown)
  })
  onBeforeUnmount(() => chartView && closeChartView(chartView))

  return {
    toolbarIntervals,
    interval: computed(() => (isInToolbar.value ? selectedInterval.value : '')),
    otherInterval: computed(() => (isInToolbar.value ? '' : selectedInterval.value)),
    indicators,
    isCovered,
    hasFailed,
    isIndicatorSheetOpen,

    loadKline(): void {
      isRequested = true
      start()
    },
    /** Waits for new props, which send the pair themselves. */
    async setSymbol(): Promise<void> {
      const previous = sentArguments
      await nextTick()
      // `symbolArguments` yields a new array whenever one of its props changes, so an unchanged
      // reference means that the watcher has sent nothing. The chart then has to be told to load
      // its data again.
      if (sentArguments === previous) call('resetData')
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
    changeToolbar(bar: readonly string[]): void {
      toolbarIntervals.value = bar
      deviceStorage.candleIntervals.set(bar)
    },
    openIndicators: () => call('getAllStudies'),
    changeIndicators(after: Indicators): void {
      // The calls are derived from the old selection, so it may be replaced only after this loop.
      for (const [name, ...keys] of indicatorCalls(indicators.value, after)) call(name, ...keys)
      indicators.value = after
    },
  }
}
