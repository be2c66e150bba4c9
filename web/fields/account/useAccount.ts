import type { Country } from '@common/records/member'
import { computed, reactive, shallowRef } from 'vue'
import { askForLocation, countryDialled, defaultCountry, useCountries } from '../countries/useCountries'
import {
  type AccountKind,
  type Clues,
  type KnownAccount,
  likelyCountry,
  likelyKind,
  nameFault,
} from './account'
import { fromAbroad } from './phoneNumber'

export type Account = ReturnType<typeof useAccount>

/** The account that the user enters. Remembered and guessed values only fill what they haven't touched. */
export function useAccount(expectedKind?: AccountKind) {
  const countries = useCountries()
  const names = reactive<Record<AccountKind, string>>({ phone: '', mail: '' })
  const clues = shallowRef<Clues>({ expectedKind })
  const learn = (more: Clues) => void (clues.value = { ...clues.value, ...more })

  const kind = computed({
    get: () => likelyKind(clues.value),
    set: (chosenKind) => learn({ chosenKind }),
  })
  const country = computed({
    get: () => likelyCountry(countries.list, clues.value) ?? defaultCountry(),
    set: (chosenCountry) => learn({ chosenCountry }),
  })
  /** Before the countries have loaded, the remembered one counts. */
  const countryName = computed(() => {
    const { chosenCountry, remembered } = clues.value
    const isOnItsWay = !chosenCountry && !countries.list.length
    return (isOnItsWay && remembered?.country) || country.value.name
  })
  /** Typing confirms the shown kind and dialling code. */
  const typed = (chosenKind: AccountKind) =>
    computed({
      get: () => names[chosenKind],
      set(name) {
        names[chosenKind] = name
        learn({ chosenKind, ...(chosenKind === 'phone' && { chosenCountry: country.value }) })
      },
    })
  const number = computed(() => fromAbroad(country.value.areaCode, names.phone))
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
    /** Phone numbers include their dialling code. */
    fullName: computed(() =>
      kind.value === 'phone' ? `${country.value.areaCode}-${name.value}` : name.value,
    ),
    fault: computed(() => nameFault(kind.value, name.value)),

    /** Selects the country of a typed dialling code. */
    dial: (code: string) => void (country.value = countryDialled(countries.list, code, country.value)),
    /** Keeps the shown kind once the user has tapped its field. */
    settle: () => learn({ chosenKind: kind.value }),
    remember(login: KnownAccount) {
      if (clues.value.chosenKind) return
      names[login.type] = login.username
      learn({ remembered: login })
    },
    /** Guesses kind and country from the user's location. */
    async locate() {
      if (clues.value.remembered || clues.value.location) return
      const location = await askForLocation()
      if (location) learn({ location })
    },
    /** Undefined if the exchange doesn't accept members there. */
    localCountry: (): Country | undefined =>
      countries.list.find(({ twoCode }) => twoCode === clues.value.location),
  })
}
