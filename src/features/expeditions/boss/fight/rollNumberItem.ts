import { managerHub } from '#hubs'
import type { TUILabel } from '#ui/kit/tuiLabel'
import type { TUINode } from '#ui/kit/tuiNode'

const STRIP = '0123456789.'
const [DIGITS, POINT] = [10, 10]
const FONT_SIZE = 34
const PIXELS_PER_FRAME = 13

interface Glyph {
  label: TUILabel
  /** Position of the character in the strip of glyphs. */
  index: number
  y: number
}

/** One character of a number as a reel: two glyphs move down through a window in turn. Units don't roll. */
export class RollNumberItem {
  private readonly glyphs: Glyph[]
  private readonly target: number
  private isStopping = false
  private isComplete: boolean

  constructor(
    place: TUINode,
    x: number,
    width: number,
    private readonly height: number,
    character: string,
    colour: string,
  ) {
    this.target = STRIP.indexOf(character)
    this.isComplete = this.target < 0
    const first = this.target % DIGITS
    this.glyphs = (this.isComplete ? [0] : [0, 1]).map(i => {
      const label = managerHub.tCreator.createLabel()
      place.addNode(label)
      label.setFontSize(FONT_SIZE)
      label.setColor(colour)
      label.setSize(width, height)
      label.setAlign('center')
      label.setPosition(x, -i * height)
      label.setString(this.isComplete ? character : STRIP[(first + i) % DIGITS])
      return { label, index: (first + i) % DIGITS, y: -i * height }
    })
  }

  tick(): void {
    if (this.isComplete) return
    const [first, second] = this.glyphs
    if (this.isStopping && first.index === this.target && first.y > 0) {
      first.label.setPosition(null, 0)
      second.label.hide()
      this.isComplete = true
    } else for (const glyph of this.glyphs) this.roll(glyph, glyph === first)
  }

  private roll(glyph: Glyph, isFirst: boolean): void {
    glyph.y += PIXELS_PER_FRAME
    if (glyph.y >= this.height) {
      glyph.y -= 2 * this.height
      glyph.index = (glyph.index + 2) % DIGITS
      if (isFirst && this.isStopping && this.target === POINT && glyph.index === 8) glyph.index = POINT
      glyph.label.setString(STRIP[glyph.index])
    }
    glyph.label.component!.y = glyph.y
  }

  /** Stops the reel when its final character is next in the window. */
  stop(): void {
    this.isStopping = true
  }

  getIsComplete(): boolean {
    return this.isComplete
  }

  dispose(): void {
    for (const { label } of this.glyphs) label.dispose()
  }
}
