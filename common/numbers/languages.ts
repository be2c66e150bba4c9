/**
 * Supplies the separators, digit groups and large units with which numbers are written in a
 * language. A lookup turns the code into a tag and takes its signs from a shared map, which starts
 * with three fixed entries. For other tags the signs are read from samples that `Intl` formats,
 * and the result is stored. Codes that `Intl` rejects or doesn't support get the English signs.
 */
export interface NumberSigns {
  thousands: string
  decimal: string
  groups: [last: number, others: number]
  /** In ascending order. */
  units: Unit[]
  /** The digits of the language, if they aren't 0 to 9. */
  digits?: string[]
}

export interface Unit {
  from: number
  power: number
  name: string
}

const unit = (power: number, name: string): Unit => ({ from: Number(`1e${power}`), power, name })

/**
 * Each name is `size` powers of ten above the one before: with 4, "万 亿 万亿" start at 1e4, 1e8 and
 * 1e12.
 */
const signs = (size: number, names: string): NumberSigns => ({
  thousands: ',',
  decimal: '.',
  groups: [size, size],
  units: names.split(' ').map((name, index) => unit((index + 1) * size, name)),
})

export const englishSigns = signs(3, 'K M B T')

const signsByTag = new Map([
  ['en-US', englishSigns],
  ['zh-CN', signs(4, '万 亿 万亿')],
  ['zh-TW', signs(4, '萬 億 萬億')],
])

/** Returns the signs of a language code. They are cached, because detecting them takes milliseconds. */
export function findNumberSigns(code: string): NumberSigns {
  const tag = code.replace('_', '-')
  let found = signsByTag.get(tag)
  if (!found) {
    try {
      found = detectSigns(tag.replace(/^jp\b/, 'ja').replace(/^vn\b/, 'vi'))
    } catch {
      // The fallback is stored as well, so an invalid code throws just once.
      found = englishSigns
    }
    signsByTag.set(tag, found)
  }
  return found
}

function detectSigns(tag: string): NumberSigns {
  if (!Intl.NumberFormat.supportedLocalesOf(tag).length) return englishSigns
  const full = new Intl.NumberFormat(tag, { minimumFractionDigits: 3 })
  // 100,000,000,000 is long enough for two full groups, and the three forced decimals make the
  // decimal sign appear. Indian grouping, 1,00,00,00,00,000, ends with sizes 2 and 3, so `others`
  // is 2 and `last` is 3.
  const sample = full.formatToParts(10 ** 11)
  const sign = (type: string) => sample.find((part) => part.type === type)?.value
  const sizes = sample.filter((part) => part.type === 'integer').map((part) => part.value.length)
  const [others = 3, last = others] = sizes.slice(-2)
  const digits = Array.from({ length: 10 }, (_, digit) => full.format(digit).charAt(0))

  const compact = new Intl.NumberFormat(tag, { notation: 'compact', compactDisplay: 'short' })
  const units: Unit[] = []
  for (let power = 1; power < 50; power++) {
    const text = compact.format(Number(`1e${power}`))
    const name = text.slice(1).trim()
    // Keeps just the powers at which a unit starts: "1K" for 1e3 gives "K", but "10K" for 1e4
    // leaves "0K" and is skipped.
    if (!text.startsWith(digits[1] ?? '1') || !name || name.includes(digits[0] ?? '0')) continue
    // A left-to-right mark follows names in right-to-left scripts, so that they don't reorder the
    // text behind them.
    units.push(unit(power, /[\u0590-\u08ff]/.test(name) ? `${name}\u200e` : name))
  }

  return {
    thousands: sign('group') ?? ',',
    decimal: sign('decimal') ?? '.',
    groups: /^(zh|yue|ko|ja)/.test(tag) ? [4, 4] : [last, others],
    units: units.length ? units : englishSigns.units,
    digits: digits[0] === '0' ? undefined : digits,
  }
}
