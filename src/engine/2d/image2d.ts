import { Change } from './changes'
import { type Color, parseColor } from './color'
import { Node2D } from './node'
import type { Picture, PictureFile, PictureUser, Slice } from './picture'
import { awaitPicture, expectPicture, findPicture, forgetPicture, type PictureWaiter } from './pictures'
import type { Quads } from './quads'

/**
 * Shows a picture, which is given by its address (`skin`) or directly (`picture`). A node that was given no size has that of the
 * picture. The event `loaded` tells that the picture of an address has come, or could not be loaded.
 */
export class Image2D extends Node2D implements PictureUser, PictureWaiter {
  #skin = ''
  #picture: Picture | null = null
  #slice: Slice | null = null
  #sourceSize = false
  #color = 0xffffff
  /** Whether the previous picture may stay on view until the next one can be drawn. An image that was cleared has none. */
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

  /** Whether a picture is being made for this image. A new window waits for that picture as for one that loads. */
  set isExpecting(value: boolean) {
    expectPicture(this, value)
  }

  /** Whether the node takes the size of each picture that it shows, also if it was given another one. */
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
