import { platform } from '../../../core/platform'
import { dataHub, managerHub } from '../../../hubs'
import type { TUIImage } from '../../../ui/kit/tuiImage'

/** Glyphs that are no digits, and the one that shows nothing. */
export const Glyph = { W: -1, E: -2, Z: -3, point: -4, none: -999 } as const

/** What a column needs of the number that it stands in. */
export interface NumberRoll {
  updateImgNum(slot: TUIImage, glyph: number): void
  /** The column has come to rest. */
  showEnd(): void
}

export interface RollColumn {
  /** The first column counts up to its digit, the others show any. */
  isFirst: boolean
  target: number
  /** Where the glyph comes to rest. */
  stopY: number
  isDown: boolean
  delay?: number
}

/** Pixels between the two slots. */
const SPACING = 50
const GLYPHS = 8
/** Pixels a frame for each glyph to come. */
const SPEED = 2

/** One place of a number: two slots that roll past its line until the last glyph stands on it. */
export class FightNumRoll {
  /** Still to be shown, the last one first. */
  private readonly queue: number[]
  private readonly speed: number
  private crossings: number
  private readonly isArmed = [true, true]
  private readonly startTime = dataHub.systemDateInfo.getSystemTime()

  constructor(
    private readonly number: NumberRoll,
    private readonly slots: readonly [TUIImage, TUIImage],
    private readonly column: RollColumn,
  ) {
    this.queue = pushRollNum(column)
    this.crossings = this.queue.length
    this.speed = this.queue.length * SPEED
    const { stopY } = column
    this.place(0, stopY + this.forward * 10)
    this.place(1, stopY - this.forward * 40)
    const first = this.queue.pop()!
    this.number.updateImgNum(slots[0], first)
    this.number.updateImgNum(slots[1], this.queue.pop() ?? first)
    managerHub.tickManager.addTick(this.rollTick, this)
  }

  private get forward(): number {
    return this.column.isDown ? 1 : -1
  }

  private place(slot: number, y: number): void {
    this.slots[slot].setPosition(null, y)
  }

  private rollTick(): void {
    if (dataHub.systemDateInfo.getSystemTime() - this.startTime <= (this.column.delay ?? 0)) return
    for (const slot of [0, 1]) if (this.updatePos(slot)) return
  }

  /** True when the column has come to rest. */
  private updatePos(slot: number): boolean {
    const { stopY } = this.column
    const y = this.slots[slot].getPosition().y + this.forward * this.speed
    this.place(slot, y)
    const passed = (y - stopY) * this.forward
    if (passed > 0 && this.isArmed[slot]) {
      this.isArmed[slot] = false
      this.crossings--
    }
    if (this.crossings === 0) {
      this.place(slot, stopY)
      this.slots[1 - slot].hide()
      managerHub.tickManager.removeTick(this.rollTick, this)
      this.number.showEnd()
      return true
    }
    if (passed <= SPACING) return false
    this.place(slot, stopY - this.forward * SPACING)
    this.isArmed[slot] = true
    const next = this.queue.pop()
    if (next !== undefined) this.number.updateImgNum(this.slots[slot], next)
    return false
  }

  dispose(): void {
    managerHub.tickManager.removeTick(this.rollTick, this)
    for (const slot of this.slots) slot.dispose()
  }
}

/** The target comes first, since the last one of the list shows first. */
function pushRollNum({ isFirst, target }: RollColumn): number[] {
  if (target < 0) return [target, Glyph.none]
  if (isFirst) return Array.from({ length: target + 1 }, (_, i) => target - i)
  const others = [1, 2, 3, 4, 5, 6, 7, 8, 9].filter(digit => digit !== target)
  const glyphs = [target]
  while (glyphs.length < GLYPHS) glyphs.push(...others.splice(Math.floor(platform.random() * others.length), 1))
  return glyphs
}
