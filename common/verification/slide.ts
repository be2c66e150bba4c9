/** The piece lies this far inside the picture before it is moved, in pixels. */
export const pieceStart = 25

/** Can the piece be moved that far? Not to the left of where it was, and not out of the picture. */
export const canMove = (distance: number, width: number, piece: number): boolean =>
  distance >= 0 && distance + piece < width

/** Where the piece was dropped, as a part of the way that it can go. The exchange decides whether that is right. */
export const dropPoint = (distance: number, width: number, piece: number): number =>
  Math.trunc(distance + pieceStart) / (width - piece)
