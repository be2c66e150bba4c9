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

/**
 * The account that a user types: its kind, its name and its country. What the app knows or guesses fills only
 * what he hasn't touched.
 */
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
  /** Somebody who was here before is from where he was then, though the list with its dialling code is still on its way. */
  const countryName = computed(() => {
    const { chosenCountry, remembered } = clues.value
    const isOnItsWay = !chosenCountry && !countries.list.length
    return (isOnItsWay && remembered?.country) || country.value.name
  })
  /** A user who types has seen kind and dialling code, and means them. */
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
    /** The phone number as it is called from abroad, however it was typed. */
    number,
    name,
    /** With its dialling code, where a number is called so. */
    fullName: computed(() =>
      kind.value === 'phone' ? `${country.value.areaCode}-${name.value}` : name.value,
    ),
    fault: computed(() => nameFault(kind.value, name.value)),

    /** A number that comes with its dialling code says where it is from. */
    dial: (code: string) => void (country.value = countryDialled(countries.list, code, country.value)),
    /** A user who has tapped a field isn't moved to another one any more. */
    settle: () => learn({ chosenKind: kind.value }),
    remember(login: KnownAccount) {
      if (clues.value.chosenKind) return
      names[login.type] = login.username
      learn({ remembered: login })
    },
    /** Guesses kind and country by where the visitor is. */
    async locate() {
      if (clues.value.remembered || clues.value.location) return
      const location = await askForLocation()
      if (location) learn({ location })
    },
    /** The country at the visitor's place, if the exchange takes members there. */
    localCountry: (): Country | undefined =>
      countries.list.find(({ twoCode }) => twoCode === clues.value.location),
  })
}
