import { platform } from '#core/platform'
import { managerHub } from '#hubs'
import type { TUIImage } from '#ui/kit/tuiImage'

export type Colour = 'green' | 'red' | 'yellow'

export const RollType = { down: 1, up: 2 } as const

/** Functions that a rolling column needs from its number. */
export interface NumberRoll {
  getSkinName(char: string, colour: Colour): string
  /** Called when the column has stopped. */
  showEnd(): void
}

/** Characters that are not digits have the numbers -1, -2, … in this order. */
const SIGNS = 'WEZ.'
/** The glyph that shows nothing. */
const NONE = -999
/** Distance between the two slots in pixels. */
const SPACING = 50
const GLYPHS = 8

export const glyphOf = (char: string) => (SIGNS.includes(char) ? -1 - SIGNS.indexOf(char) : Number(char))
const charOf = (glyph: number) => (glyph >= 0 ? String(glyph) : SIGNS.at(-1 - glyph))

/** One character of a number: two slots move past the final position in turn, until the last character stops there. */
export class FightNumRoll {
  private showType: Colour = 'green'
  private index = 0
  private stopPosY = 0
  private delay = 0
  private rollType: number = RollType.down
  /** How many more times a slot must pass the final position. */
  private rollCount = 0
  private rollSpeed = 100
  private targetNum = 0
  /** Speed in pixels a frame. */
  private step = 0
  private startTime = 0
  /** Characters still to be shown; the last element is shown first. */
  private queue: number[] = []
  private slots: TUIImage[] = []
  private readonly isArmed = [true, true]

  constructor(private readonly parent: NumberRoll) {}

  setShowType(colour: Colour): void {
    this.showType = colour
  }

  /** The first column counts up to its digit; the others show random digits first. */
  setIndex(index: number): void {
    this.index = index
  }

  /** The y at which the last character stops. */
  setStopPosY(y: number): void {
    this.stopPosY = y
  }

  /** Sets the delay before the column starts, in milliseconds. */
  setDelay(delay: number): void {
    this.delay = delay
  }

  setRollType(type: number): void {
    this.rollType = type
  }

  setRollCount(count: number): void {
    this.rollCount = count
  }

  /** Columns that show more characters roll proportionally faster. */
  setRollSpeed(speed: number): void {
    this.rollSpeed = speed
  }

  setTargetNum(glyph: number): void {
    this.targetNum = glyph
  }

  PlayRoll(a: TUIImage, b: TUIImage): void {
    this.startTime = platform.frame.now
    this.slots = [a, b]
    this.place(0, this.stopPosY + this.forward * 10)
    this.place(1, this.stopPosY - this.forward * 40)
    this.queue = this.pushRollNum()
    this.setRollCount(this.queue.length)
    this.step = (this.queue.length * this.rollSpeed) / 50
    const first = this.queue.pop()!
    this.updateImgNum(a, first)
    this.updateImgNum(b, this.queue.pop() ?? first)
    managerHub.tickManager.addTick(this.rollTick, this)
  }

  /** The characters to show. The final one is the first element, since the list is shown from its end. */
  private pushRollNum(): number[] {
    const target = this.targetNum
    if (target < 0) return [target, NONE]
    if (this.index === 0) return Array.from({ length: target + 1 }, (_, i) => target - i)
    const others = [1, 2, 3, 4, 5, 6, 7, 8, 9].filter(digit => digit !== target)
    const glyphs = [target]
    while (glyphs.length < GLYPHS) glyphs.push(...others.splice(Math.floor(platform.random() * others.length), 1))
    return glyphs
  }

  private get forward(): number {
    return this.rollType === RollType.down ? 1 : -1
  }

  private place(slot: number, y: number): void {
    this.slots[slot].setPosition(null, y)
  }

  private updateImgNum(slot: TUIImage, glyph: number): void {
    const char = charOf(glyph)
    slot.setVisible(char !== undefined)
    if (char !== undefined) slot.setSkin(this.parent.getSkinName(char, this.showType))
  }

  private rollTick(): void {
    if (platform.frame.now - this.startTime <= this.delay) return
    for (const slot of [0, 1]) if (this.updatePos(slot)) return
  }

  /** Returns true when the column has stopped. */
  private updatePos(slot: number): boolean {
    const y = this.slots[slot].getPosition().y + this.forward * this.step
    this.place(slot, y)
    const passed = (y - this.stopPosY) * this.forward
    if (passed > 0 && this.isArmed[slot]) {
      this.isArmed[slot] = false
      this.rollCount--
    }
    if (this.rollCount === 0) {
      this.place(slot, this.stopPosY)
      this.slots[1 - slot].hide()
      managerHub.tickManager.removeTick(this.rollTick, this)
      this.parent.showEnd()
      return true
    }
    if (passed <= SPACING) return false
    this.place(slot, this.stopPosY - this.forward * SPACING)
    this.isArmed[slot] = true
    const digit = this.queue.pop()
    if (digit !== undefined) this.updateImgNum(this.slots[slot], digit)
    return false
  }

  dispose(): void {
    managerHub.tickManager.removeTick(this.rollTick, this)
    for (const slot of this.slots) slot.dispose()
  }
}
