import { deviceStorage } from '@common/runtime/deviceStorage'
import { hasValues, parseRecord } from '@common/records/json'
import type { Country } from '@common/records/member'
import type { Account } from './useAccount'
import { saveInAppAndView } from '../../page/bridge'

export type ExistingName = Pick<Account, 'kind' | 'name'> & { country?: Country }

/** Registration saves the name of an existing account, which the login page then fills in. */
export function saveExistingName({ kind, name, country }: ExistingName): void {
  saveInAppAndView(deviceStorage.existingAccountName, name)
  if (kind === 'phone' && country)
    saveInAppAndView(deviceStorage.existingAccountCountry, JSON.stringify(country))
}

export function fillExistingName(account: Account): void {
  const name = deviceStorage.existingAccountName.get()
  if (!name) return
  if (account.kind === 'mail') {
    account.mail = name
    return
  }
  const country = readSavedCountry()
  if (country) account.country = country
  account.tel = name
}

function readSavedCountry(): Country | undefined {
  const country = parseRecord<Country>(deviceStorage.existingAccountCountry.get())
  return hasValues(country, 'areaCode', 'name') ? country : undefined
}
