/** Pictures that several screens show; the app's own folder serves them. */
export const emptyPicture = '/static/public/empty@3x.png'
