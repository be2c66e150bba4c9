/*
 * Checks the address patterns against sample addresses and against addresses the module generates
 * itself. A fixed seed makes the generated ones repeatable.
 */
import { expect, test } from 'vitest'
import { seededRandom } from '../core/random'
import { chainOf, chains, isProtocol, createAddress } from './chains'

const tron = 'TNPeeaaFB7K9cmo4uQpcU32zGK8G1NYqeL'
const bitcoin = 'bc1qw508d6qejxtdg4y5r3zarvary0c5xw7kv8f3t4'
const cardano =
  'addr1qx2fxv2umyhttkxyxp8x0dlpdt3k6cwng5pxj3jhsydzer3n0d3vllmyqwsx5wktcd8cc3sq835lu7drv2xwl2wywfgse35a3x'

test.each([
  [tron, 'TRC20'],
  [bitcoin, 'BTC'],
  [bitcoin.toUpperCase(), 'BTC'],
  [bitcoin.replace('q', 'Q'), ''],
  ['1BvBMSEYstWetqTFn5Au4m4GFg7xJaNVN2', 'BTC'],
  ['7EcDhSYGxXyscszYEp35KHN8vvw3svAuLKTzXwCFLtV', 'SOL'],
  [cardano, 'ADA'],
  [cardano.slice(0, 100), ''],
])('accepts %s on "%s" only', (address, protocol) => {
  // Tries all chains, not just the expected one, so an address that two patterns accept gives two
  // joined names and fails.
  const owners = Object.entries(chains).flatMap(([name, { pattern }]) => (pattern.test(address) ? name : []))
  expect(owners.join()).toBe(protocol)
})

test.each(Object.keys(chains))('creates valid addresses on %s', (name) => {
  const chain = isProtocol(name) ? chainOf(name) : undefined
  expect(chain && createAddress(chain, seededRandom(5))).toMatch(chain?.pattern ?? '')
})
