import { cleanLine, normalizeDigits } from '../texts/cleanInput'

export interface Destination {
  address: string
  /** Identifies the recipient where several share an address. */
  memo?: string
}

const memoNames = ['memo', 'dt', 'tag', 'text']

/**
 * Parses an address, maybe with a memo after ":" or "?", or a payment link. The link for a token begins with the address of
 * the token's contract, where coins would be lost, so an address in its query comes first.
 */
export function parseDestination(text: string): Destination {
  const plain = normalizeDigits(text).replace(/\s/g, '')
  // Removes the scheme of a link, which is shorter than any address. With Kaspa, "kaspa:" belongs to the address.
  const [, path = plain, query = ''] =
    /^(?:(?!kaspa:)[a-z][\w+.-]{0,19}:(?:\/\/)?)?([^?]*)\??(.*)$/i.exec(plain) ?? []
  const [, mainAddress = path, inlineMemo] = /^([\w-]{25,}):(.+)$/.exec(path) ?? []
  const fields = new URLSearchParams(query)
  const address =
    fields.get('address') ?? fields.get('destination') ?? mainAddress.replace(/^pay-|^transfer\//, '')
  const memo = memoNames.map((name) => fields.get(name)).find(Boolean) ?? inlineMemo
  return {
    address: address.replace(/[@?].*$/, ''),
    memo: memo && cleanLine(normalizeDigits(memo)),
  }
}
