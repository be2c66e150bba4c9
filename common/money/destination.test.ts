/*
 * Checks how an address and its memo are found in what users paste: bare addresses, payment links,
 * and text with spaces or other words around them.
 */
import { expect, test } from 'vitest'
import { parseDestination } from './destination'

const wallet = '0x52908400098527886E0F7030069857D2E4169EE7'
/**
 * The contract of the token, which the link names first; the money has to go to the `address`
 * field behind it.
 */
const token = '0xdAC17F958D2ee523a2206206994597C13D831ec7'

/**
 * Used with a memo, which may come as the `dt` field or behind a colon.
 */
const ledger = 'rEb8TK3gBgk5auZkwc6sHnwrGVJH8DuaLh'
/**
 * Stays in capitals in the result, although the "BITCOIN:" before it is dropped.
 */
const bitcoin = 'BC1QW508D6QEJXTDG4Y5R3ZARVARY0C5XW7KV8F3T4'
/**
 * Here the word before the colon belongs to the address and has to survive, unlike "bitcoin:" or
 * "xrpl:".
 */
const kaspa = 'kaspa:qqkqkzjvr7zwxxmjxjkmxxdwju9kjs6e9u82uh59z07vgaks6gg62v8707g73'
const cardano =
  'addr1qx2fxv2umyhttkxyxp8x0dlpdt3k6cwng5pxj3jhsydzer3n0d3vllmyqwsx5wktcd8cc3sq835lu7drv2xwl2wywfgse35a3x'

test.each([
  ['an address', ' TNPeeaaFB7K9cmo4\nuQpcU32zGK8G1NYqeL ', 'TNPeeaaFB7K9cmo4uQpcU32zGK8G1NYqeL', undefined],
  [
    'an address with invisible characters',
    `\u2066${ledger.slice(0, 9)}\u200b${ledger.slice(9)}\u2069`,
    ledger,
    undefined,
  ],
  ['a link with an amount', 'bitcoin:bc1qar0srrr7?amount=0.1&label=Rent', 'bc1qar0srrr7', undefined],
  ['a link with a chain id', `ethereum:pay-${wallet}@1?value=1e18`, wallet, undefined],
  ['a link for a token', `ethereum:${token}@1/transfer?address=${wallet}&uint256=1e6`, wallet, undefined],
  ['a link with a memo', `xrpl:${ledger}?dt=104`, ledger, '104'],
  ['an address with its memo', `${ledger}?dt=104`, ledger, '104'],
  ['a link whose memo was copied from a page', `xrpl:${ledger}?dt=%20%E2%80%8B104%20`, ledger, '104'],
  ['an address with its memo behind a colon', `${ledger}:104`, ledger, '104'],
  ['an address after other words', `My wallet: ${ledger}`, ledger, undefined],
  ['a link to an address that begins with a word', `${kaspa}?amount=1`, kaspa, undefined],
  ['a very long address', cardano, cardano, undefined],
  ['a link in capitals', `BITCOIN:${bitcoin}?amount=1`, bitcoin, undefined],
  ['a link with a path', 'ton://transfer/UQabc?amount=1&text=no%205', 'UQabc', 'no 5'],
  ['an address with a query', 'bc1qar0srrr7?amount=0.1', 'bc1qar0srrr7', undefined],
])('finds the address in %s', (_, text, address, memo) => {
  // `toEqual` treats an undefined memo like a missing one, so both forms of the result pass.
  expect(parseDestination(text)).toEqual({ address, memo })
})
