import { Change } from './changes'
import { type Color, parseColor } from './color'
import { Node2D } from './node'
import type { Picture, PictureFile, PictureUser, Slice } from './picture'
import { awaitPicture, expectPicture, findPicture, forgetPicture, type PictureWaiter } from './pictures'
import type { Quads } from './quads'

/**
 * Shows a picture by its address (`skin`) or given directly (`picture`). Without a size of its own the node has the
 * picture's, at once when the picture is loaded. `loaded` tells when a picture has come, or is missing.
 */
export class Image2D extends Node2D implements PictureUser, PictureWaiter {
  #skin = ''
  #picture: Picture | null = null
  #slice: Slice | null = null
  #sourceSize = false
  #color = 0xffffff
  /** It was drawn with a picture and not cleared since: until the next one can be drawn, that one may stay. */
  isContinued = false

  get skin(): string {
    return this.#skin
  }
  /** An empty address clears the image. */
  set skin(address: string) {
    if (this.#skin === address && (this.#picture || address === '')) return
    if (this.#skin !== '') forgetPicture(this.#skin, this)
    this.#skin = address
    const picture = address === '' ? null : findPicture(address)
    this.#show(picture)
    if (picture) this.emit('loaded', this)
    else if (address !== '') awaitPicture(address, this)
  }

  get picture(): Picture | null {
    return this.#picture
  }
  set picture(picture: Picture | null) {
    if (this.#skin !== '') forgetPicture(this.#skin, this)
    this.#skin = ''
    this.#show(picture)
  }

  /** Whether a picture is being made for this image: a new window waits for it as for one that loads. */
  set isExpecting(value: boolean) {
    expectPicture(this, value)
  }

  /** Each picture brings its own size, whatever the node's was. */
  get sourceSize(): boolean {
    return this.#sourceSize
  }
  set sourceSize(value: boolean) {
    this.#sourceSize = value
    if (value && this.#picture) this.setSize(this.#picture.width, this.#picture.height)
  }

  /** Borders that don't stretch: top, right, bottom, left as numbers in a text; a fifth is ignored. */
  set sizeGrid(grid: string | null) {
    const numbers = grid?.split(',').map(Number) ?? []
    this.#slice = numbers.length >= 4 && numbers.every(Number.isFinite) ? [numbers[0], numbers[1], numbers[2], numbers[3]] : null
    this.changed(Change.content)
  }

  /** Multiplied with the picture: #000000 leaves the silhouette, #ffffff the picture as drawn. */
  set color(color: Color) {
    this.#color = parseColor(color) ?? 0xffffff
    this.changed(Change.look)
  }

  override get paintColor(): number {
    return this.#color
  }

  override paint(quads: Quads): PictureFile | null {
    const picture = this.#picture
    if (!picture) return null
    this.isContinued = true
    const slice = this.#slice ?? picture.slice
    if (slice && (this.width !== picture.width || this.height !== picture.height))
      quads.addSliced(picture, slice, this.width, this.height)
    else quads.addPicture(picture, 0, 0, this.width, this.height)
    return picture.file
  }

  pictureArrived(address: string, picture: Picture | null): void {
    if (address !== this.#skin || this.destroyed) return
    if (picture) this.#show(picture)
    this.emit('loaded', this)
  }

  pictureLost(): void {
    this.#show(null)
  }

  pictureChanged(): void {
    this.changed(Change.content)
  }

  #show(picture: Picture | null): void {
    const before = this.#picture?.file
    this.#picture = picture
    if (!picture) this.isContinued = false
    if (before !== picture?.file) {
      before?.users.delete(this)
      picture?.file.users.add(this)
    }
    if (this.#sourceSize) this.setSize(picture?.width ?? 0, picture?.height ?? 0)
    else this.fit(picture?.width ?? 0, picture?.height ?? 0)
    this.changed(Change.content)
  }

  protected override disposed(): void {
    if (this.#skin !== '') forgetPicture(this.#skin, this)
    expectPicture(this, false)
    this.#show(null)
  }
}
