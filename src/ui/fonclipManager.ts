import { NumType } from '#config/battle/numType'
import { getOrMake } from '#core/maps'
import { platform } from '#core/platform'
import { shortNumber } from '#core/text/sharedTexts'
import { DigitText } from '#engine'
import { managerHub } from '#hubs'

const FOLDER = 'resources/ui/atlas/bloodNumber'
const DIGITS = '0123456789.万亿兆'

/** Pictures of digits with the pairs of letters that stand for words: blocked, critical, healing and shield. */
const SHEETS = [
  { picture: `${FOLDER}/yellow.png`, glyphs: `${DIGITS}fd` },
  { picture: `${FOLDER}/orange.png`, glyphs: `${DIGITS}bj` },
  { picture: `${FOLDER}/green.png`, glyphs: `${DIGITS}zlhd` },
]

/** The numbers that float over fighters, as nodes that are used again. */
export class FonclipManager {
  private readonly idle = new Map<number, DigitText[]>()

  loadRes(): void {
    for (const { picture } of SHEETS)
      platform.loader.load(picture, 'picture', file => {
        if (file) file.lock = true
      })
    // Never released: the words show in every fight.
    managerHub.loaderManager.loadSpriteSheet(`${FOLDER}/bloodWord.atlas`, () => {}, this)
  }

  getFontClipByType(type: number, value: number): DigitText {
    const index = this.getResIndex(type, value)
    let node = this.idle.get(index)?.shift()
    if (!node) {
      node = new DigitText()
      node.glyphs = SHEETS[index].glyphs
      node.skin = SHEETS[index].picture
    }
    node.text = this.getValueStr(type, value)
    return node
  }

  /** `type` and `value` are those with which the node was asked for. */
  putInPool(type: number, value: number, node: DigitText): void {
    getOrMake(this.idle, this.getResIndex(type, value), () => []).push(node)
  }

  getResIndex(type: number, value: number): number {
    if (type === NumType.crit) return 1
    return (type === NumType.hp || type === NumType.shield) && value > 0 ? 2 : 0
  }

  getValueStr(type: number, value: number): string {
    return prefix(type, value) + shortNumber(Math.abs(value))
  }
}

function prefix(type: number, value: number): string {
  if (type === NumType.crit) return 'bj'
  if (type === NumType.duck) return 'fd'
  if (value <= 0) return ''
  return type === NumType.hp ? 'zl' : type === NumType.shield ? 'hd' : ''
}
