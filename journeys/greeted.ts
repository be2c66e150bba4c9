import type { BrowserContextOptions } from 'playwright-core'

const tomorrow = Date.now() + 86_400_000

/** On the phone of somebody who has seen what greets newcomers: the guide, the offers of today and tomorrow, the tours of first orders. */
const seen = {
  'APP_START_VERSION_1.0.0': 1,
  SHOW_REGISTER: tomorrow,
  SHOW_INTERVAL: tomorrow,
  FIRST_C2C_BUY_LOAD: 1,
  FIRST_C2C_SELL_LOAD2: 1,
}

/** Nothing else lies on that phone, and nothing of this comes up while a test or a measurement uses it. */
export const greetedAt = (origin: string): BrowserContextOptions['storageState'] => ({
  cookies: [],
  origins: [
    {
      origin,
      localStorage: Object.entries(seen).map(([key, value]) => ({
        name: `device:${key}`,
        value: String(value),
      })),
    },
  ],
})
