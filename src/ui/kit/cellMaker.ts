import { attempt } from '#core/errorHook'
import { platform } from '#core/platform'
import { stage } from '#engine'
import { managerHub } from '#hubs'
import type { TUIList } from './tuiList'

/** Cells made per frame unless told otherwise. */
const PER_FRAME = 5
/** While a window does not show itself yet, each frame makes cells until this many milliseconds after its start. */
const SHARE_MS = { moving: 2.5, still: 20 }

/**
 * `filling`: a few cells come with each frame or, in a list with a delay, one after the other.
 * `refilling`: they take the place of others. All that are in sight come before the next frame is drawn, so that it has no gap.
 */
type Phase = 'filled' | 'filling' | 'refilling'

/** Fills a list: the list says which cells it lacks, the phase says when they are made. */
export class CellMaker {
  /** The makers of all lists that are not filled. */
  private static readonly busy = new Set<CellMaker>()
  /** Whether cells that replace others are being made. Lists in these cells must not show a gap either. */
  private static isRefilling = false

  /** Above 0 the cells come one by one, this many milliseconds apart. */
  delay = 0
  perFrame = PER_FRAME
  private phase: Phase = 'filled'
  /** When the last cell was made, in a list whose cells come one by one. */
  private lastAt = 0

  constructor(private readonly list: TUIList) {}

  /** The makers for which a window waits: those of lists on view, unless their cells come one by one. */
  static get awaited(): CellMaker[] {
    return [...CellMaker.busy].filter(({ delay, list }) => delay <= 0 && list.component?.isShownIn(stage.root))
  }

  /** Makes cells between two frames, for a window that is shown once its lists have them. */
  static fillWindows(): void {
    // Filling one list may have ended another: then `refill` does nothing.
    for (const maker of CellMaker.awaited) attempt(() => (maker.phase === 'filling' ? maker.fill() : maker.refill()))
  }

  begin(isRefill: boolean): void {
    if (this.phase !== 'refilling') this.enter(isRefill || CellMaker.isRefilling ? 'refilling' : 'filling')
  }

  stop(): void {
    this.enter('filled')
  }

  private enter(phase: Phase): void {
    this.phase = phase
    if (phase === 'filled') CellMaker.busy.delete(this)
    else CellMaker.busy.add(this)
    if (phase === 'filling') this.list.startTick(this.fill)
    else this.list.stopTick(this.fill)
    if (phase === 'refilling') managerHub.tickManager.callLast(this, this.refill)
  }

  /** Makes the next cells. Called in each frame. */
  private readonly fill = (): void => {
    if (!this.list.lacksCells) {
      this.enter('filled')
      this.list.whenFilled()
    } else if (this.delay > 0) this.makeNext()
    else this.makeSome()
  }

  /** Makes one cell, which is shown once its pictures are there. */
  private makeNext(): void {
    const { now } = platform.frame
    if (now - this.lastAt <= this.delay) return
    this.lastAt = now
    const cell = this.list.createOne()?.component
    const { screen } = stage
    if (cell && screen && !screen.awaits(cell)) screen.receive(cell, 'cells')
  }

  private makeSome(): void {
    const { list } = this
    if (list.isEmpty) list.gatherCells()
    const most = stage.screen?.isStill ? Number.POSITIVE_INFINITY : this.perFrame
    // A new cell may set a delay, or empty the list.
    for (let i = 0; i < most && list.lacksCells && this.delay <= 0 && !this.hasToWait(i > 0); i++) list.createOne()
  }

  /**
   * Whether the next cell has to wait for the next frame. Nobody sees how the lists of a window fill before it is shown, so that
   * is done in small steps, for short frames.
   */
  private hasToWait(hasMadeOne: boolean): boolean {
    const { screen } = stage
    if (this.list.isEmpty || !screen?.isReceiving) return false
    // While a prefab loads no cells are made: all of them would be filled at the moment it comes.
    const share = screen.isStill ? SHARE_MS.still : SHARE_MS.moving
    return managerHub.loaderManager.awaits('prefab') || (hasMadeOne && performance.now() > stage.frameBegun + share)
  }

  /** Makes the cells that replace others, at the end of the frame, unless `fillWindows` has done so or the list was emptied. */
  private refill(): void {
    if (this.phase !== 'refilling') return
    this.enter('filling')
    const { list } = this
    // Nobody sees a gap in a window that does not show itself yet.
    if (!list.component?.isShownIn(stage.root) || stage.screen?.awaits(list.component)) {
      this.fill()
      return
    }
    CellMaker.isRefilling = true
    try {
      while (list.lacksCells && list.isNextInSight) list.createOne()
      if (!list.lacksCells) this.fill()
    } finally {
      CellMaker.isRefilling = false
    }
  }
}
