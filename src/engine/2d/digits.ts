import { Change } from './changes'
import { Image2D } from './image2d'
import type { Picture, PictureFile } from './picture'
import type { Quads } from './quads'

/** Where the ink of each field of a strip begins and ends, in pixels of the file: two numbers each. */
export type InkMeasure = (strip: Picture, fields: number) => ArrayLike<number>

let measureInk: InkMeasure | null = null

/** Sets what measures the glyphs. Without a drawing side, which reads the pixels, every glyph is as wide as its field. */
export function useInkMeasure(source: InkMeasure | null): void {
  measureInk = source
}

/** A row of glyphs from one picture that holds them side by side in equal fields. */
export class DigitText extends Image2D {
  #glyphs = ''
  #text = ''
  #spacing = 0
  #ink: ArrayLike<number> | null = null
  #measured: Picture | null = null

  /** The characters in the order in which the picture shows them. */
  get glyphs(): string {
    return this.#glyphs
  }
  set glyphs(value: string) {
    if (value === this.#glyphs) return
    this.#glyphs = value
    this.#measured = null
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
    if (value === this.#spacing) return
    this.#spacing = value
    this.#layOut()
  }

  override paint(quads: Quads): PictureFile | null {
    const { picture } = this
    if (!picture || this.#glyphs === '') return null
    this.#each(picture, (x, width, left, right) =>
      quads.add(x, 0, x + width, picture.height, picture.x + left, picture.y, picture.x + right, picture.y + picture.h),
    )
    return picture.file
  }

  protected override fit(_width: number, height: number): void {
    const { picture } = this
    const width = picture && this.#glyphs !== '' ? this.#each(picture, () => {}) : 0
    super.fit(width, height)
  }

  /** Calls `show` for each glyph with its place, its width and its ends in the picture. Returns the width of the row. */
  #each(picture: Picture, show: (x: number, width: number, left: number, right: number) => void): number {
    const field = picture.w / this.#glyphs.length
    const scale = picture.width / picture.w
    if (this.#measured !== picture) {
      this.#measured = picture
      this.#ink = measureInk?.(picture, this.#glyphs.length) ?? null
    }
    let x = 0
    for (const char of this.#text) {
      const glyph = this.#glyphs.indexOf(char)
      if (glyph < 0) continue
      const left = this.#ink?.[glyph * 2] ?? glyph * field
      const right = this.#ink?.[glyph * 2 + 1] ?? (glyph + 1) * field
      const width = (right - left) * scale
      show(x, width, left, right)
      x += width + this.#spacing
    }
    return x === 0 ? 0 : x - this.#spacing
  }

  #layOut(): void {
    this.fit(0, this.picture?.height ?? 0)
    this.changed(Change.content)
  }
}
