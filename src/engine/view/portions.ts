/** Bytes that go up at once. Browsers take some twenty times as long for a large picture as for the same one in such portions. */
const MOST = 2 ** 19
export const BYTES_A_PIXEL = 4

/** The rows of a picture, in portions. */
export function* portionsOf(width: number, height: number): Generator<readonly [row: number, rows: number]> {
  const most = Math.max(Math.floor(MOST / BYTES_A_PIXEL / width), 1)
  for (let row = 0; row < height; row += most) yield [row, Math.min(most, height - row)]
}

/** Uploads some rows of a picture into the texture that is bound. */
export function uploadRows(gl: WebGL2RenderingContext, pixels: TexImageSource, width: number, row: number, rows: number): void {
  gl.pixelStorei(gl.UNPACK_SKIP_ROWS, row)
  gl.texSubImage2D(gl.TEXTURE_2D, 0, 0, row, width, rows, gl.RGBA, gl.UNSIGNED_BYTE, pixels)
  gl.pixelStorei(gl.UNPACK_SKIP_ROWS, 0)
}
