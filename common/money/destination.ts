/** Where coins go. */
export interface Destination {
  address: string
  /** Says whose coins they are where many share an address. */
  memo?: string
}

/** Addresses are shorter. */
const longest = 100

/** The names that links have for a memo. */
const memoNames = ['memo', 'dt', 'tag', 'text']

/**
 * What somebody has scanned or pasted: an address, or a wallet's link to pay, like "bitcoin:bc1q…?amount=0.1". How much
 * goes is for the member to say. A link about a token begins with the token's own address: coins sent there are lost.
 */
export function destinationIn(text: string): Destination {
  const plain = text.replace(/\s/g, '')
  const [, path = plain, query = ''] = /^[a-z][\w+.-]*:(?:\/\/)?([^?]*)\??(.*)$/i.exec(plain) ?? []
  const fields = new URLSearchParams(query)
  const address = fields.get('address') ?? fields.get('destination') ?? path.replace(/^pay-|^transfer\//, '')
  return {
    address: address.replace(/[@?].*$/, '').slice(0, longest),
    memo: memoNames.map((name) => fields.get(name)).find(Boolean) ?? undefined,
  }
}
