export const share = {
  name: 'Share',
}
