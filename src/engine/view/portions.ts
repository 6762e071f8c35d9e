/** Most bytes per upload. Browsers take some twenty times as long to upload a large picture at once as in such portions. */
const MOST = 2 ** 19
export const BYTES_A_PIXEL = 4

/** Splits the rows of a picture into portions to upload. */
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

/** Whether the first pixel of a picture is still coloured after an upload. Changes the state of the context. */
export function hasColour(gl: WebGL2RenderingContext, picture: TexImageSource): boolean {
  const texture = gl.createTexture()
  const frame = gl.createFramebuffer()
  gl.bindTexture(gl.TEXTURE_2D, texture)
  gl.texImage2D(gl.TEXTURE_2D, 0, gl.RGBA, gl.RGBA, gl.UNSIGNED_BYTE, picture)
  gl.bindFramebuffer(gl.FRAMEBUFFER, frame)
  gl.framebufferTexture2D(gl.FRAMEBUFFER, gl.COLOR_ATTACHMENT0, gl.TEXTURE_2D, texture, 0)
  const colour = new Uint8Array(BYTES_A_PIXEL)
  gl.readPixels(0, 0, 1, 1, gl.RGBA, gl.UNSIGNED_BYTE, colour)
  gl.deleteFramebuffer(frame)
  gl.deleteTexture(texture)
  return colour.some(part => part > 0)
}
