import { getCountries, getCountryCallingCode, parsePhoneNumberFromString } from 'libphonenumber-js/mobile'

const callingCodes = new Set(getCountries().map((country) => getCountryCallingCode(country)))

/**
 * Returns the international digits of a phone number in national notation: "8 912 …" in Russia, "06 20 …" in Hungary,
 * "011 15 …" in Argentina. `code` is the dialling code, which may contain an area code, as "1242" does. Returns nothing if it
 * isn't a valid mobile number.
 *
 * This module contains the rules of all countries. Forms load it when the user types a number.
 */
export function toInternationalNumber(code: string, number: string): string | undefined {
  const defaultCallingCode = [...callingCodes].find((callingCode) => code.startsWith(callingCode))
  const parse = (text: string) => {
    const phone = parsePhoneNumberFromString(text, { defaultCallingCode })
    return phone?.isValid() ? phone.number.slice(1) : undefined
  }
  return parse(number) ?? (number.startsWith(code) ? parse(`+${number}`) : undefined)
}

/** Returns the digits after the dialling code, or an invalid number unchanged. */
export function toNationalNumber(code: string, number: string): string {
  const digits = toInternationalNumber(code, number)
  return digits?.startsWith(code) ? digits.slice(code.length) : number
}
