/**
 * Whole units as a decimal number: 9425017 with 2 decimals is 94250.17, 3 with -2 is 300. Prices and amounts are
 * kept as whole numbers and divided once, at the very end, so that no 0.30000000000000004 ever comes out.
 */
export const decimal = (units: number, scale: number): number =>
  scale < 0 ? units * 10 ** -scale : units / 10 ** scale
