import type { Chance } from '../frame/chance'

const base58 = '123456789ABCDEFGHJKLMNPQRSTUVWXYZabcdefghijkmnopqrstuvwxyz'
const bech32 = 'qpzry9x8gf2tvdw0s3jn54khce6mua7l'
const base32 = 'ABCDEFGHIJKLMNOPQRSTUVWXYZ234567'
const hex = '0123456789abcdef'
const digits = '0123456789'

/** What its addresses look like: a beginning, and so many letters of an alphabet. */
type Form = readonly [start: string, alphabet: string, length: number]

export interface Chain {
  readonly name: string
  /** Of the addresses that the exchange makes, and of all that are valid. */
  readonly form: Form
  readonly valid: RegExp
  readonly confirms: number
  /** Between two confirmations, in ms. Blocks of the practice chains come fast, so that nobody has to wait long. */
  readonly blockTime: number
  /** Of one withdrawal, in USDT. */
  readonly fee: number
  /** All members pay into one address, and a memo says who it is for. */
  readonly takesMemo?: true
}

/** Such addresses may be all in capitals, as QR codes hold them, but never half. `lengths` are those after the "1". */
function inBech32(start: string, ...lengths: number[]): string {
  const small = `${start}1(?:${lengths.map((length) => `[${bech32}]{${length}}`).join('|')})`
  return `${small}|${small.toUpperCase()}`
}

const ethereumForm: Form = ['0x', hex, 40]
const ethereumAddress = /^0x[0-9a-fA-F]{40}$/

/** By the code that names them in requests. */
export const chains = {
  TRC20: {
    name: 'Tron (TRC20)',
    form: ['T', base58, 33],
    valid: /^T[1-9A-HJ-NP-Za-km-z]{33}$/,
    confirms: 20,
    blockTime: 1_500,
    fee: 1,
  },
  ERC20: {
    name: 'Ethereum (ERC20)',
    form: ethereumForm,
    valid: ethereumAddress,
    confirms: 12,
    blockTime: 3_000,
    fee: 2.5,
  },
  BEP20: {
    name: 'BNB Smart Chain (BEP20)',
    form: ethereumForm,
    valid: ethereumAddress,
    confirms: 15,
    blockTime: 1_500,
    fee: 0.3,
  },
  SOL: {
    name: 'Solana',
    form: ['', base58, 44],
    // Addresses of other chains are written with the same letters, and shorter.
    valid: /^[1-9A-HJ-NP-Za-km-z]{40,44}$/,
    confirms: 32,
    blockTime: 500,
    fee: 0.5,
  },
  ARBITRUM: {
    name: 'Arbitrum One',
    form: ethereumForm,
    valid: ethereumAddress,
    confirms: 12,
    blockTime: 1_000,
    fee: 0.2,
  },
  AVAXC: {
    name: 'Avalanche C-Chain',
    form: ethereumForm,
    valid: ethereumAddress,
    confirms: 12,
    blockTime: 2_000,
    fee: 0.3,
  },
  MATIC: {
    name: 'Polygon',
    form: ethereumForm,
    valid: ethereumAddress,
    confirms: 30,
    blockTime: 1_000,
    fee: 0.2,
  },
  BTC: {
    name: 'Bitcoin',
    form: ['bc1q', bech32, 38],
    valid: new RegExp(`^(?:${inBech32('bc', 39, 59)}|[13][1-9A-HJ-NP-Za-km-z]{25,34})$`),
    confirms: 2,
    blockTime: 20_000,
    fee: 4,
  },
  XRP: {
    name: 'XRP Ledger',
    form: ['r', base58, 33],
    valid: /^r[1-9A-HJ-NP-Za-km-z]{24,34}$/,
    confirms: 1,
    blockTime: 8_000,
    fee: 0.4,
    takesMemo: true,
  },
  DOGE: {
    name: 'Dogecoin',
    form: ['D', base58, 33],
    valid: /^[DA9][1-9A-HJ-NP-Za-km-z]{33}$/,
    confirms: 10,
    blockTime: 3_000,
    fee: 0.8,
  },
  LTC: {
    name: 'Litecoin',
    form: ['ltc1q', bech32, 38],
    valid: new RegExp(`^(?:${inBech32('ltc', 39, 59)}|[LM3][1-9A-HJ-NP-Za-km-z]{26,33})$`),
    confirms: 4,
    blockTime: 8_000,
    fee: 0.2,
  },
  ADA: {
    name: 'Cardano',
    form: ['addr1q', bech32, 97],
    valid: new RegExp(`^(?:${inBech32('addr', 53, 98)})$`),
    confirms: 15,
    blockTime: 2_000,
    fee: 0.6,
  },
  XLM: {
    name: 'Stellar',
    form: ['G', base32, 55],
    valid: /^G[A-Z2-7]{55}$/,
    confirms: 1,
    blockTime: 6_000,
    fee: 0.05,
    takesMemo: true,
  },
  TON: {
    name: 'The Open Network',
    form: ['UQ', `${base58}-_`, 46],
    valid: /^[EU]Q[\w-]{46}$/,
    confirms: 10,
    blockTime: 1_500,
    fee: 0.1,
    takesMemo: true,
  },
  ATOM: {
    name: 'Cosmos Hub',
    form: ['cosmos1', bech32, 38],
    valid: new RegExp(`^(?:${inBech32('cosmos', 38)})$`),
    confirms: 5,
    blockTime: 3_000,
    fee: 0.05,
    takesMemo: true,
  },
} as const satisfies Record<string, Chain>

export type Protocol = keyof typeof chains
export const chainOf = (protocol: Protocol): Chain => chains[protocol]
export const isProtocol = (text = ''): text is Protocol => Object.hasOwn(chains, text)

/** The same for all ways to write an address: capitals mean nothing to some chains. */
export const nameOfAddress = (address: string): string =>
  /^(0x|(bc|ltc|addr|cosmos)1)/i.test(address) ? address.toLowerCase() : address

/** Some token chains look alike; each has addresses of its own all the same. */
export const newAddress = ({ form: [start, alphabet, length] }: Chain, chance: Chance): string =>
  start + letters(alphabet, length, chance)
export const newMemo = (chance: Chance): string => `1${letters(digits, 8, chance)}`
export const newHash = (chance: Chance): string => letters(hex, 64, chance)

const letters = (alphabet: string, length: number, chance: Chance) =>
  Array.from({ length }, () => alphabet[Math.floor(chance() * alphabet.length)]).join('')
