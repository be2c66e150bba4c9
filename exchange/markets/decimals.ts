/** 9425017 with 2 decimals is 94250.17, 3 with -2 is 300. Integer units avoid rounding errors in sums. */
export const toDecimalNumber = (units: number, scale: number): number =>
  scale < 0 ? units * 10 ** -scale : units / 10 ** scale
