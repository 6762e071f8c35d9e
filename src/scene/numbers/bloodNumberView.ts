import { NumType } from '#config/battle/numType'
import { type DigitText, Image2D, type Node2D } from '#engine'
import { managerHub } from '#hubs'
import { SceneUIObj } from '../sceneUIObj'

export const ColorType = { own: 1, enemy: 2 } as const

const WORD_SHEET = 'bloodNumber/bloodWord'
/** The types that show as a word, with their keys for `NumType.getSpriteName`. All others show digits. */
const WORDS: Record<number, string> = { [NumType.miss]: '0', [NumType.meihuo]: '2', [NumType.mianyi]: '3' }
const GLYPH_WIDTH = 25
const GLYPH_HEIGHT = 29
const SPACING = -4

/** One floating number or word, placed by its centre. */
export class BloodNumberView extends SceneUIObj {
  override name = 'bloodNumber'
  private type = 0
  private value = 0
  private clip: DigitText | null = null
  private word: Image2D | null = null

  constructor() {
    super()
    this.setAnchor(0.5, 0.5)
  }

  updateView(type: number, value: number, colorType: number = ColorType.own): void {
    this.clear()
    this.type = type
    this.value = value
    const { fonclipManager, pathManager } = managerHub
    const { length } = fonclipManager.getValueStr(type, value)
    this.setSize(GLYPH_WIDTH * length + SPACING * (length - 1), GLYPH_HEIGHT)
    if (type in WORDS) {
      const side = colorType === ColorType.enemy ? NumType.red_word : NumType.blue_word
      this.word ??= new Image2D()
      this.word.skin = pathManager.getAtlasOnce(WORD_SHEET, NumType.getSpriteName(side, WORDS[type])!)
      this.centre(this.word)
    } else {
      this.clip = fonclipManager.getFontClipByType(type, value)
      this.clip.spacing = SPACING
      this.centre(this.clip)
    }
  }

  private centre(node: Node2D): void {
    node.setAnchor(0.5, 0.5)
    node.setPosition(this.width / 2, this.height / 2)
    this.addChild(node)
  }

  setAlpha(alpha: number): void {
    this.alpha = alpha
  }

  reset(): void {
    this.clear()
    this.alpha = 1
    this.detach()
  }

  private clear(): void {
    this.word?.detach()
    if (!this.clip) return
    this.clip.detach()
    managerHub.fonclipManager.putInPool(this.type, this.value, this.clip)
    this.clip = null
  }
}
