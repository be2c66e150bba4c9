/** What the address of an uploaded file tells about it: whatever doesn't call itself a picture is a video. */
export const isPicture = (address: string): boolean => /\.(png|jpe?g|gif)$/i.test(address)

/** A frame of a video, which the object store draws. */
export const stillOf = (video: string, width = 120, height = 120): string =>
  `${video}?x-oss-process=video/snapshot,t_7000,f_jpg,w_${width},h_${height}`
