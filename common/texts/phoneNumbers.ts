import { getCountries, getCountryCallingCode, parsePhoneNumberFromString } from 'libphonenumber-js/mobile'

const callingCodes = new Set(getCountries().map((country) => getCountryCallingCode(country)))

/**
 * All digits of a number as one dials them from any country, however people write it at home: "8 912 …" in Russia, "06 20 …"
 * in Hungary, "011 15 …" in Argentina. `code` is the dialling code of where it is from, which may hold the first digits of
 * the number, as "1242" does. Nothing for what no mobile phone is called.
 *
 * This brings the rules of all countries along. A form loads it once somebody types a number.
 */
export function dialled(code: string, number: string): string | undefined {
  const defaultCallingCode = [...callingCodes].find((each) => code.startsWith(each))
  const read = (text: string) => {
    const phone = parsePhoneNumberFromString(text, { defaultCallingCode })
    return phone?.isValid() ? phone.number.slice(1) : undefined
  }
  return read(number) ?? (number.startsWith(code) ? read(`+${number}`) : undefined)
}

/** What follows the dialling code; the number as it is when nobody knows it. */
export function fromAbroad(code: string, number: string): string {
  const digits = dialled(code, number)
  return digits?.startsWith(code) ? digits.slice(code.length) : number
}
