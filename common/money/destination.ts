import { cleanLine, normalizeDigits } from '../texts/cleanInput'

/** Where coins go. */
export interface Destination {
  address: string
  /** Says whose coins they are where many share an address. */
  memo?: string
}

/** The names that links have for a memo. */
const memoNames = ['memo', 'dt', 'tag', 'text']

/**
 * What the member has scanned or pasted: an address, with its memo behind a colon or a question mark, or a wallet's
 * link to pay, like "bitcoin:bc1q…?amount=0.1". How much goes is for the member to say. A link about a token begins
 * with the token's own address: coins sent there are lost.
 */
export function parseDestination(text: string): Destination {
  const plain = normalizeDigits(text).replace(/\s/g, '')
  // What links begin with is a word; no address is that short. With Kaspa's, the address itself begins so.
  const [, path = plain, query = ''] =
    /^(?:(?!kaspa:)[a-z][\w+.-]{0,19}:(?:\/\/)?)?([^?]*)\??(.*)$/i.exec(plain) ?? []
  const [, own = path, itsMemo] = /^([\w-]{25,}):(.+)$/.exec(path) ?? []
  const fields = new URLSearchParams(query)
  const address = fields.get('address') ?? fields.get('destination') ?? own.replace(/^pay-|^transfer\//, '')
  const memo = memoNames.map((name) => fields.get(name)).find(Boolean) ?? itsMemo
  return {
    address: address.replace(/[@?].*$/, ''),
    memo: memo && cleanLine(normalizeDigits(memo)),
  }
}
