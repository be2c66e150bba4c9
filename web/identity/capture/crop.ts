interface Size {
  width: number
  height: number
}

/** The middle part of a picture that fills a frame, as `object-fit: cover` shows it. */
export function crop(picture: Size, frame: Size): Size & { x: number; y: number } {
  const scale = Math.min(picture.width / frame.width, picture.height / frame.height)
  const [width, height] = [frame.width * scale, frame.height * scale]
  return { x: (picture.width - width) / 2, y: (picture.height - height) / 2, width, height }
}
