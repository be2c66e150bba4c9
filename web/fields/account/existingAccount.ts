import { hasValues, parseRecord } from '@common/records/json'
import type { Country } from '@common/records/member'
import type { Account } from './useAccount'
import { post } from '../../page/bridge'

/** Registration has met an account that exists: its name goes on to the log-in, so that nobody types it twice. */
export function handOverName({ kind, name, country }: Account): void {
  keep('USER_NAME', name)
  if (kind === 'phone') keep('USER_COUNTRY', JSON.stringify(country))
}

function keep(key: 'USER_NAME' | 'USER_COUNTRY', content: string) {
  localStorage.setItem(key, content)
  post({ action: 'setStorage', key, content })
}

/** Fills in the name that registration has handed over for this kind of account. */
export function takeOverName(account: Account): void {
  const name = localStorage.getItem('USER_NAME')
  if (!name) return
  if (account.kind === 'mail') {
    account.mail = name
    return
  }
  const country = readCountry()
  if (country) account.country = country
  account.tel = name
}

function readCountry(): Country | undefined {
  const country = parseRecord<Country>(localStorage.getItem('USER_COUNTRY') ?? '')
  return hasValues(country, 'areaCode', 'name') ? country : undefined
}
