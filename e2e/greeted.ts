import type { BrowserContextOptions } from 'playwright-core'

const tomorrow = Date.now() + 86_400_000

/** On the phone of a user who has seen what greets newcomers: guide, tour, and the offers of today and tomorrow. */
const seen = {
  'APP_START_VERSION_1.0.0': 1,
  SHOW_REGISTER: tomorrow,
  SHOW_INTERVAL: tomorrow,
  OTC_FIRST_LOAD: 1,
}
/** The guide and the tours of the market between members. */
const seenOnTheWeb = [
  'FIRST_C2C_LOAD',
  'FIRST_C2C_ENTRUST_LOAD',
  'FIRST_C2C_BUY_LOAD',
  'FIRST_C2C_SELL_LOAD1',
  'FIRST_C2C_SELL_LOAD2',
]

/** Nothing else lies on that phone, and nothing of this comes up while a test or a measurement uses it. */
export const greetedAt = (origin: string): BrowserContextOptions['storageState'] => ({
  cookies: [],
  origins: [
    {
      origin,
      localStorage: [
        ...Object.entries(seen).map(([key, value]) => ({ name: `device:${key}`, value: String(value) })),
        ...seenOnTheWeb.map((name) => ({ name, value: '1' })),
      ],
    },
  ],
})
