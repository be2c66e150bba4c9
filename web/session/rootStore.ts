import { currencySymbol as signs } from '@common/numbers/fiat'
import { readSettings } from '@common/runtime/settings'
import { setDictionary } from '@common/texts/translate'
import type { WebTexts } from '@common/texts/web'
import { defineStore } from 'pinia'
import { computed, ref, shallowRef } from 'vue'

export const useRootStore = defineStore('root', () => {
  const langCode = ref('zh_CN')
  /** Partial until the service has answered once on this device. */
  const language = shallowRef<Partial<WebTexts>>({})
  setDictionary(() => language.value)
  const currency = ref('cny')
  const currencySymbol = computed(() => signs[currency.value] ?? '')
  const currencyList = ['cny', 'hkd', 'usd', 'jpy', 'twd', 'usdt'].map((code) => ({
    code,
    symbol: signs[code] ?? '',
  }))

  /** Passed from one screen to the next. Screens load their own data when it is empty. */
  const pageData = shallowRef<{ title?: string; content?: string; promotionCode?: string }>({})
  const translate = shallowRef<Record<string, unknown>>({})

  const settings = readSettings()
  const serviceList = settings.lines.map((line, index) => ({
    name: `line${index + 1}`,
    url: `${line}/uc/check/login`,
  }))

  return {
    langCode,
    language,
    currency,
    currencySymbol,
    currencyList,
    serviceList,
    cfService: settings.countries,
    pageData,
    translate,
    setLangCode: (code: string) => void (langCode.value = code),
    setLanguage: (texts: Partial<WebTexts>) => void (language.value = texts),
    setCurrency: (code: string) => void (currency.value = code),
    setPageData: (data: typeof pageData.value) => void (pageData.value = data),
    setTranslate: (texts: typeof translate.value) => void (translate.value = texts),

    /** Reports the state of all lines, measured at this point of the app. */
    postLog: ({ point }: { point: string }) =>
      import('./networkReport').then(({ reportLines }) => reportLines(point, serviceList)).catch(() => {}),
    postLogError: ({ point, error }: { point: string; error: string }) =>
      import('./networkReport').then(({ reportError }) => reportError(point, error)).catch(() => {}),
  }
})
