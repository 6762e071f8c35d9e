import { Change } from './changes'
import { Image2D } from './image2d'
import type { PictureFile } from './picture'
import type { Quads } from './quads'

/** A row of glyphs from one picture that holds them side by side, all equally wide. */
export class DigitText extends Image2D {
  #glyphs = ''
  #text = ''
  #spacing = 0

  /** The characters in the order in which the picture shows them. */
  get glyphs(): string {
    return this.#glyphs
  }
  set glyphs(value: string) {
    this.#glyphs = value
    this.#layOut()
  }

  get text(): string {
    return this.#text
  }
  set text(value: string | number) {
    if (String(value) === this.#text) return
    this.#text = String(value)
    this.#layOut()
  }

  /** Design pixels between two glyphs; negative ones overlap. */
  get spacing(): number {
    return this.#spacing
  }
  set spacing(value: number) {
    this.#spacing = value
    this.#layOut()
  }

  override paint(quads: Quads): PictureFile | null {
    const { picture } = this
    if (!picture || this.#glyphs === '') return null
    const cell = picture.w / this.#glyphs.length
    const width = picture.width / this.#glyphs.length
    let x = 0
    for (const char of this.#text) {
      const glyph = this.#glyphs.indexOf(char)
      if (glyph < 0) continue
      const u = picture.x + glyph * cell
      quads.add(x, 0, x + width, picture.height, u, picture.y, u + cell, picture.y + picture.h)
      x += width + this.#spacing
    }
    return picture.file
  }

  protected override fit(_width: number, height: number): void {
    const count = [...this.#text].filter(char => this.#glyphs.includes(char)).length
    const glyph = (this.picture?.width ?? 0) / (this.#glyphs.length || 1)
    super.fit(count > 0 ? count * glyph + (count - 1) * this.#spacing : 0, height)
  }

  #layOut(): void {
    this.fit(0, this.picture?.height ?? 0)
    this.changed(Change.content)
  }
}
