/** Uploads without a picture's file type are videos. */
export const isPicture = (address: string): boolean => /\.(png|jpe?g|gif)$/i.test(address)

/** The address of a still that the object store renders from a video. */
export const videoThumbnail = (video: string, width = 120, height = 120): string =>
  `${video}?x-oss-process=video/snapshot,t_7000,f_jpg,w_${width},h_${height}`
