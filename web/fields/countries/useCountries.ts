import { account } from '@common/backend/account'
import { call } from '@common/runtime/runtime'
import { useAsyncData } from '@common/async/useAsyncData'
import type { Country } from '@common/records/member'
import { readSettings } from '@common/runtime/settings'
import { fetchRelayed } from '@kit/page'
import { computed, reactive } from 'vue'

export type Countries = ReturnType<typeof useCountries>

/** The countries that the exchange accepts members from. */
export function useCountries() {
  const load = useAsyncData(() => call(account.countries))
  const list = computed((): readonly Country[] => load.data ?? [])
  const codes = computed(() => [defaultCountry(), ...list.value].map(({ areaCode }) => areaCode))
  return reactive({ load, list, codes })
}

export function countryOfDiallingCode(
  countries: readonly Country[],
  code: string,
  current: Country,
): Country {
  if (current.areaCode === code) return current
  const candidates = countries.filter(({ areaCode }) => areaCode === code)
  return candidates.find(({ twoCode }) => mainCountries.includes(twoCode)) ?? candidates[0] ?? current
}

/** These share their dialling codes with smaller countries. */
const mainCountries = ['US', 'RU', 'GB']

/** Used until the list has loaded, and for missing countries. */
export const defaultCountry = (): Country => ({
  name: '中国',
  zhName: '中国',
  enName: 'China',
  areaCode: '86',
  twoCode: 'CN',
  countryImageUrl: `${readSettings().objectStore}country/CN.png`,
  language: 'zh_CN',
  localCurrency: 'CNY',
  sort: 0,
})

/** The two-letter country code of the user's IP address. Undefined if the service fails. */
export async function fetchLocation(): Promise<string | undefined> {
  try {
    const response = await fetchRelayed(readSettings().countries, {
      signal: AbortSignal.timeout(5000),
    })
    const code = (await response.text()).trim().toUpperCase() || 'CN'
    return response.ok && /^[A-Z]{2}$/.test(code) ? code : undefined
  } catch {
    return undefined
  }
}
