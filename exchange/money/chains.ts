/*
 * Describes the blockchains coins can move over and generates addresses, memos and hashes. It
 * centres on one table, where a chain gives both a format for making addresses and a pattern for
 * recognising them; the two must agree, or a generated address would be turned down. Request text
 * is checked with `isProtocol` before `chainOf` fetches the entry. The generators take their
 * random source as an argument, so a seeded one repeats its results.
 */
import type { Random } from '../core/random'

const base58 = '123456789ABCDEFGHJKLMNPQRSTUVWXYZabcdefghijkmnopqrstuvwxyz'
const bech32 = 'qpzry9x8gf2tvdw0s3jn54khce6mua7l'
const base32 = 'ABCDEFGHIJKLMNOPQRSTUVWXYZ234567'
const hex = '0123456789abcdef'
const digits = '0123456789'

/**
 * `length` counts the characters after `start`: Tron's 33 plus the leading T make 34.
 */
type AddressFormat = readonly [start: string, alphabet: string, length: number]

export interface Chain {
  readonly name: string
  /** Format of generated addresses, and pattern of all valid ones. */
  readonly format: AddressFormat
  /**
   * Tests prefix, alphabet and length, not a checksum. Five chains share the Ethereum pattern, so
   * a match doesn't always identify one chain.
   */
  readonly pattern: RegExp
  readonly confirms: number
  /** Time between two confirmations. Much shorter than on the real chains, to keep waiting times low. */
  readonly blockMs: number
  readonly withdrawalFeeUsdt: number
  /** Members share one deposit address and are told apart by memo. */
  readonly hasMemo?: true
}

/** Addresses may be all upper case, as in QR codes, but never mixed. `lengths` exclude the prefix. */
function bech32Pattern(start: string, ...lengths: number[]): string {
  // The count starts after the `1`. Bitcoin's 39 therefore includes the `q` that the generated
  // format has in its prefix, followed by 38 more.
  const lowerCase = `${start}1(?:${lengths.map((length) => `[${bech32}]{${length}}`).join('|')})`
  // Upper-casing the whole pattern works because it holds no escapes; `\d` would turn into `\D`.
  // The bare `|` means callers must wrap the result in a group before adding `^` and `$`.
  return `${lowerCase}|${lowerCase.toUpperCase()}`
}

const ethereumFormat: AddressFormat = ['0x', hex, 40]
const ethereumAddress = /^0x[0-9a-fA-F]{40}$/

export const chains = {
  TRC20: {
    name: 'Tron (TRC20)',
    format: ['T', base58, 33],
    pattern: /^T[1-9A-HJ-NP-Za-km-z]{33}$/,
    confirms: 20,
    blockMs: 1_500,
    withdrawalFeeUsdt: 1,
  },
  ERC20: {
    name: 'Ethereum (ERC20)',
    format: ethereumFormat,
    pattern: ethereumAddress,
    confirms: 12,
    blockMs: 3_000,
    withdrawalFeeUsdt: 2.5,
  },
  BEP20: {
    name: 'BNB Smart Chain (BEP20)',
    format: ethereumFormat,
    pattern: ethereumAddress,
    confirms: 15,
    blockMs: 1_500,
    withdrawalFeeUsdt: 0.3,
  },
  SOL: {
    name: 'Solana',
    format: ['', base58, 44],
    // Shorter base58 addresses belong to other chains.
    pattern: /^[1-9A-HJ-NP-Za-km-z]{40,44}$/,
    confirms: 32,
    blockMs: 500,
    withdrawalFeeUsdt: 0.5,
  },
  ARBITRUM: {
    name: 'Arbitrum One',
    format: ethereumFormat,
    pattern: ethereumAddress,
    confirms: 12,
    blockMs: 1_000,
    withdrawalFeeUsdt: 0.2,
  },
  AVAXC: {
    name: 'Avalanche C-Chain',
    format: ethereumFormat,
    pattern: ethereumAddress,
    confirms: 12,
    blockMs: 2_000,
    withdrawalFeeUsdt: 0.3,
  },
  MATIC: {
    name: 'Polygon',
    format: ethereumFormat,
    pattern: ethereumAddress,
    confirms: 30,
    blockMs: 1_000,
    withdrawalFeeUsdt: 0.2,
  },
  BTC: {
    name: 'Bitcoin',
    format: ['bc1q', bech32, 38],
    pattern: new RegExp(`^(?:${bech32Pattern('bc', 39, 59)}|[13][1-9A-HJ-NP-Za-km-z]{25,34})$`),
    confirms: 2,
    blockMs: 20_000,
    withdrawalFeeUsdt: 4,
  },
  XRP: {
    name: 'XRP Ledger',
    format: ['r', base58, 33],
    pattern: /^r[1-9A-HJ-NP-Za-km-z]{24,34}$/,
    confirms: 1,
    blockMs: 8_000,
    withdrawalFeeUsdt: 0.4,
    hasMemo: true,
  },
  DOGE: {
    name: 'Dogecoin',
    format: ['D', base58, 33],
    pattern: /^[DA9][1-9A-HJ-NP-Za-km-z]{33}$/,
    confirms: 10,
    blockMs: 3_000,
    withdrawalFeeUsdt: 0.8,
  },
  LTC: {
    name: 'Litecoin',
    format: ['ltc1q', bech32, 38],
    pattern: new RegExp(`^(?:${bech32Pattern('ltc', 39, 59)}|[LM3][1-9A-HJ-NP-Za-km-z]{26,33})$`),
    confirms: 4,
    blockMs: 8_000,
    withdrawalFeeUsdt: 0.2,
  },
  ADA: {
    name: 'Cardano',
    format: ['addr1q', bech32, 97],
    pattern: new RegExp(`^(?:${bech32Pattern('addr', 53, 98)})$`),
    confirms: 15,
    blockMs: 2_000,
    withdrawalFeeUsdt: 0.6,
  },
  XLM: {
    name: 'Stellar',
    format: ['G', base32, 55],
    pattern: /^G[A-Z2-7]{55}$/,
    confirms: 1,
    blockMs: 6_000,
    withdrawalFeeUsdt: 0.05,
    hasMemo: true,
  },
  TON: {
    name: 'The Open Network',
    format: ['UQ', `${base58}-_`, 46],
    pattern: /^[EU]Q[\w-]{46}$/,
    confirms: 10,
    blockMs: 1_500,
    withdrawalFeeUsdt: 0.1,
    hasMemo: true,
  },
  ATOM: {
    name: 'Cosmos Hub',
    format: ['cosmos1', bech32, 38],
    pattern: new RegExp(`^(?:${bech32Pattern('cosmos', 38)})$`),
    confirms: 5,
    blockMs: 3_000,
    withdrawalFeeUsdt: 0.05,
    hasMemo: true,
  },
} as const satisfies Record<string, Chain>

export type Protocol = keyof typeof chains
/**
 * Widens the entry to `Chain`, so `hasMemo` can be read on chains that don't set it.
 */
export const chainOf = (protocol: Protocol): Chain => chains[protocol]
/**
 * `hasOwn` keeps inherited names such as `toString` from passing as a chain.
 */
export const isProtocol = (text = ''): text is Protocol => Object.hasOwn(chains, text)

/**
 * Case doesn't change which address a hex or bech32 text stands for, so these are lower-cased to
 * compare equal. Base58 addresses keep theirs, as `A` and `a` are different digits there.
 */
export const normalizeAddress = (address: string): string =>
  /^(0x|(bc|ltc|addr|cosmos)1)/i.test(address) ? address.toLowerCase() : address

export const createAddress = ({ format: [start, alphabet, length] }: Chain, random: Random): string =>
  start + randomText(alphabet, length, random)
/**
 * The leading 1 keeps a memo at nine digits with no zero in front: 100000000 to 199999999.
 */
export const createMemo = (random: Random): string => `1${randomText(digits, 8, random)}`
export const createHash = (random: Random): string => randomText(hex, 64, random)

/**
 * Expects `random()` to be at least 0 and below 1. For base58, 0.999 gives index 57, the last one,
 * while 1 would give 58 and drop a character.
 */
const randomText = (alphabet: string, length: number, random: Random) =>
  Array.from({ length }, () => alphabet[Math.floor(random() * alphabet.length)]).join('')
