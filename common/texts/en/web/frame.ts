export const frame = {
  // Page frame
  fanhui: 'Back',
}
