import type { Country } from '@common/records/member'
import { computed, reactive, shallowRef } from 'vue'
import { fetchLocation, countryOfDiallingCode, defaultCountry, useCountries } from '../countries/useCountries'
import {
  type AccountKind,
  type AccountHints,
  type RememberedAccount,
  guessCountry,
  guessKind,
  accountNameError,
} from './account'
import { toNational } from './phoneNumber'

export type Account = ReturnType<typeof useAccount>

/** Remembered and guessed values only fill what the user hasn't touched. */
export function useAccount(expectedKind?: AccountKind) {
  const countries = useCountries()
  const names = reactive<Record<AccountKind, string>>({ phone: '', mail: '' })
  const hints = shallowRef<AccountHints>({ expectedKind })
  const addHints = (more: AccountHints) => void (hints.value = { ...hints.value, ...more })

  const kind = computed({
    get: () => guessKind(hints.value),
    set: (chosenKind) => addHints({ chosenKind }),
  })
  const country = computed({
    get: () => guessCountry(countries.list, hints.value) ?? defaultCountry(),
    set: (chosenCountry) => addHints({ chosenCountry }),
  })
  /** Before the countries have loaded, the remembered one counts. */
  const countryName = computed(() => {
    const { chosenCountry, remembered } = hints.value
    const isLoading = !chosenCountry && !countries.list.length
    return (isLoading && remembered?.country) || country.value.name
  })
  /** Typing confirms the shown kind and dialling code. */
  const typed = (chosenKind: AccountKind) =>
    computed({
      get: () => names[chosenKind],
      set(name) {
        names[chosenKind] = name
        addHints({ chosenKind, ...(chosenKind === 'phone' && { chosenCountry: country.value }) })
      },
    })
  const number = computed(() => toNational(country.value.areaCode, names.phone))
  const name = computed(() => (kind.value === 'phone' ? number.value : names.mail))

  return reactive({
    kind,
    countries,
    country,
    countryName,
    tel: typed('phone'),
    mail: typed('mail'),
    /** The phone number without prefixes of national calls. */
    number,
    name,
    fullName: computed(() =>
      kind.value === 'phone' ? `${country.value.areaCode}-${name.value}` : name.value,
    ),
    error: computed(() => accountNameError(kind.value, name.value)),

    dial: (code: string) => void (country.value = countryOfDiallingCode(countries.list, code, country.value)),
    confirmKind: () => addHints({ chosenKind: kind.value }),
    remember(login: RememberedAccount) {
      if (hints.value.chosenKind) return
      names[login.type] = login.username
      addHints({ remembered: login })
    },
    async locate() {
      if (hints.value.remembered || hints.value.location) return
      const location = await fetchLocation()
      if (location) addHints({ location })
    },
    /** Undefined if the exchange doesn't accept members there. */
    localCountry: (): Country | undefined =>
      countries.list.find(({ twoCode }) => twoCode === hints.value.location),
  })
}
