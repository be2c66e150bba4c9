/** What is said of red packets. */
export const packets = {
  congratulation2: 'Congratulations',
  arrivalAssets: 'has arrived in your assets',
}
