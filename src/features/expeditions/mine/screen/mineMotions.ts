import { dataHub } from '#hubs'
import { ItemInfo } from '#state/itemInfo'
import { Owner } from '#ui/kit/owner'
import type { TUINode } from '#ui/kit/tuiNode'
import { SIZE } from '../mineGrid'
import type { MineBoard } from './mineBoard'
import { MineCart } from './mineCart'

type View = typeof import('./mineMainPanel.view').default
export type Awards = readonly (readonly [itemId: number, count: number])[]

const [CUT_MS, BLAST_MS, CART_GAP_MS] = [100, 1200, 100]
const SCROLL_PER_FRAME = 20
const BANNER = { perFrame: 50, restX: 184, restFrames: 12, endX: 720 }

/** What is shown of an answer: the tool at work, then the scroll if the player has advanced; or the automatic digging. */
type Phase = 'idle' | 'tool' | 'scroll' | 'auto'

/** Plays the answer to a tool. After the last phase come the awards, and the next tool may be used. */
export class MineMotions extends Owner {
  readonly carts: readonly MineCart[]
  phase: Phase = 'idle'
  private awards: Awards = []
  /** Number of carts and timers that are still running. */
  private running = 0
  /** The player's column when the auto dig began, and how many cells it has cut. */
  private autoMetres = 0
  private autoStep = 0
  private bannerRest = 0

  constructor(
    private readonly ui: TUINode<View>['ui'],
    private readonly board: MineBoard,
  ) {
    super()
    const left = ui['center/content'].getPosition().x
    this.carts = ([0, 1, 2, 3, 4, 5] as const).map(i =>
      this.own(new MineCart(ui[`center/car${i}`], i, left, () => this.complete())),
    )
    ui['center/carLabelImg'].setZTop()
  }

  /** Stops all motions. Their awards are not shown. */
  reset(): void {
    this.phase = 'idle'
    this.stopTool()
    this.rebuild()
  }

  /** Lays the board out anew. A scroll or an auto dig is over with that. */
  rebuild(): void {
    this.stopTick(this.scrollOn)
    this.stopTick(this.digNext)
    this.board.rebuild()
    if (this.phase === 'scroll' || this.phase === 'auto') this.showGetItemPanel()
  }

  playTool(awards: Awards): void {
    const mine = dataHub.mineInfo
    const motion = mine.currentPlayMotionType
    this.phase = 'tool'
    this.awards = awards
    this.running = 1
    if (motion === mine.CAR_Type) this.carts[mine.currentPlayMotionY! - 1].startPlayMove(0, mine.currentMetres)
    else if (motion === mine.CAR_TEAM_Type) {
      this.running = this.carts.length
      for (const cart of this.carts) cart.startPlayMove(cart.rowIndex * CART_GAP_MS, mine.currentMetres)
      this.startBanner()
    } else if (motion === mine.BOON_Type) {
      this.board.playBoonEffect()
      this.startTimer(BLAST_MS, this.complete)
    } else this.startTimer(CUT_MS, this.complete)
  }

  private complete(): void {
    if (--this.running > 0) return
    this.stopTool()
    this.phase = 'scroll'
    if (this.board._hasNewItemShow) this.startTick(this.scrollOn)
    else this.showGetItemPanel()
  }

  /** Returns the carts to their places and cancels what would follow their runs. */
  private stopTool(): void {
    this.stopTimer(this.complete)
    this.stopTick(this.moveBanner)
    this.ui['center/carLabelImg'].hide()
    for (const cart of this.carts) cart.resetPosition()
  }

  /** Scrolls when the new columns arrive only after the answer was shown. */
  followLate(): void {
    this.startTick(this.scrollOn)
  }

  private scrollOn(): void {
    this.board.scrollBy(SCROLL_PER_FRAME)
    if (this.board._hasNewItemShow) return
    this.stopTick(this.scrollOn)
    if (this.phase === 'scroll') this.showGetItemPanel()
  }

  /** Cuts one cell a frame, row by row, and then shows the new window. */
  playAutoDig(awards: Awards): void {
    this.stopTool()
    this.stopTick(this.scrollOn)
    this.phase = 'auto'
    this.awards = awards
    this.autoMetres = dataHub.mineInfo.currentMetres
    this.autoStep = 0
    this.startTick(this.digNext)
  }

  private digNext(): void {
    const step = this.autoStep++
    dataHub.mineInfo.recordAt(this.autoMetres + (step % SIZE) + 1, Math.floor(step / SIZE) + 1)?.toPlayChangeEvent()
    if (this.autoStep === SIZE * SIZE) this.rebuild()
  }

  /** Awards of the sickle only float above its cell. */
  private showGetItemPanel(): void {
    const { mineInfo } = dataHub
    if (this.awards.length > 0 && mineInfo.currentPlayMotionType !== mineInfo.DAO_Type)
      dataHub.gains.show({ arr: this.awards.map(([id, count]) => ItemInfo.of(id, count)) })
    this.phase = 'idle'
    this.awards = []
    mineInfo.endMotion()
  }

  private startBanner(): void {
    const banner = this.ui['center/carLabelImg']
    banner.component!.x = -banner.getSize().x
    banner.show()
    this.bannerRest = BANNER.restFrames
    this.startTick(this.moveBanner)
  }

  private moveBanner(): void {
    const banner = this.ui['center/carLabelImg'].component!
    if (banner.x < BANNER.restX) banner.x = Math.min(banner.x + BANNER.perFrame, BANNER.restX)
    else if (this.bannerRest > 0) this.bannerRest--
    else if (banner.x < BANNER.endX) banner.x += BANNER.perFrame
    else this.stopTick(this.moveBanner)
  }

  dispose(): void {
    this.endStarted()
  }
}
