import { PanelId } from '#config/panels/panelId.table'
import { platform } from '#core/platform'
import { stage } from '#engine'
import { managerHub } from '#hubs'
import { CellMaker } from '../kit/cellMaker'
import type { UIManager } from './uiManager'

/** Milliseconds that the last picture stays, at most: for a panel or another page, and for an answer that opens a panel. */
const LONGEST = { change: 500, opening: 300 }
/**
 * How long what is new waits for the files that its code asks for, for cells that are being made, and for answers of the server.
 * Some requests get none, and what a window shows without them is seldom wrong.
 */
const CONTENT = { files: 400, cells: 500, answers: 150 }
/** A frame counts for no more of these: on a busy device a few frames take that long, and each starts one load. */
const LONGEST_FRAME = 40

/** What was on view stays until the window or page that comes next is whole, if that does not take long. */
export class LastPicture {
  /** The frames in which a panel was last asked for, and closed. */
  private readonly changes = { opened: -1, closed: -2 }
  /** When a list on view was last filled with nothing. */
  private emptyAt = Number.NEGATIVE_INFINITY

  constructor(private readonly ui: Pick<UIManager, 'queue' | 'getCurrentPanel' | 'getCurMainView'>) {}

  /** When one panel follows another, what lies behind them would flash up between the two. */
  noteChange(what: 'opened' | 'closed'): void {
    this.changes[what] = platform.frame.realNow
    if (this.changes.opened === this.changes.closed) this.keep()
  }

  /** Until the panel that others wait for is there, and as long as `isNeeded` says. */
  keep(isNeeded = () => false, longest = LONGEST.change): void {
    const latest = platform.frame.realNow + longest
    stage.screen?.keepPicture(() => (this.ui.queue._isLoadingId !== null || isNeeded()) && platform.frame.realNow < latest)
  }

  awaitPanel(): void {
    const { opened } = this.changes
    const latest = platform.frame.realNow + LONGEST.opening
    this.keep(() => this.changes.opened === opened && platform.frame.realNow < latest, LONGEST.opening + LONGEST.change)
  }

  /** A fight goes on. */
  turnPage(): void {
    const front = this.ui.getCurrentPanel() ?? this.ui.getCurMainView()
    if (front?.getPanelId() !== PanelId.fightPanel) stage.screen?.turnPage(this.awaitContent(), LONGEST.change)
  }

  noteEmptyList(): void {
    this.emptyAt = platform.frame.realNow
  }

  /**
   * Returns the question whether rows, cells or pictures are still to come that the code has asked for. Soon it gives up. Answers of
   * the server count for what is new, and where a list stands empty until then.
   */
  awaitContent(isNew = false): () => boolean {
    const begun = platform.frame.realNow
    let seen = begun
    let waited = 0
    return () => {
      const { realNow } = platform.frame
      waited += Math.min(realNow - seen, LONGEST_FRAME)
      seen = realNow
      if (waited < CONTENT.cells && CellMaker.awaited.length > 0) return true
      if (waited < CONTENT.files && managerHub.loaderManager.awaits(null, begun)) return true
      return (isNew || this.emptyAt >= begun) && waited < CONTENT.answers && managerHub.socketManager.awaitsAnswer(begun)
    }
  }
}
