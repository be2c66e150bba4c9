/**
 * Converts integer units to a decimal number: 9425017 with 2 decimals is 94250.17, 3 with -2 is 300. Prices
 * and amounts stay integers until then, so no rounding errors add up.
 */
export const toDecimalNumber = (units: number, scale: number): number =>
  scale < 0 ? units * 10 ** -scale : units / 10 ** scale
