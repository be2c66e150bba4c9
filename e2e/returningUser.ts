import type { BrowserContextOptions } from 'playwright-core'

const tomorrow = Date.now() + 86_400_000

/** Marks the guide, the tour and the offers of today and tomorrow as seen. */
const deviceValues = {
  'APP_START_VERSION_1.0.0': 1,
  SHOW_REGISTER: tomorrow,
  SHOW_INTERVAL: tomorrow,
  OTC_FIRST_LOAD: 1,
}
/** Marks the guide and the tours of the C2C market as seen. */
const webValues = [
  'FIRST_C2C_LOAD',
  'FIRST_C2C_ENTRUST_LOAD',
  'FIRST_C2C_BUY_LOAD',
  'FIRST_C2C_SELL_LOAD1',
  'FIRST_C2C_SELL_LOAD2',
]

/** Returns the browser storage of a phone on which no guides or offers for newcomers appear. */
export const returningUserAt = (origin: string): BrowserContextOptions['storageState'] => ({
  cookies: [],
  origins: [
    {
      origin,
      localStorage: [
        ...Object.entries(deviceValues).map(([key, value]) => ({
          name: `device:${key}`,
          value: String(value),
        })),
        ...webValues.map((name) => ({ name, value: '1' })),
      ],
    },
  ],
})
