import { PanelId } from '#config/panels/panelId.table'
import { dataHub, managerHub } from '#hubs'
import { ItemInfo } from '#state/itemInfo'
import { Owner } from '#ui/kit/owner'
import type { TUINode } from '#ui/kit/tuiNode'
import type { MineBoard } from './mineBoard'
import { MineCart } from './mineCart'

type View = typeof import('./mineMainPanel.view').default
export type Awards = readonly (readonly [itemId: number, count: number])[]

const [CUT_MS, BLAST_MS, CART_GAP_MS] = [100, 1200, 100]
const BANNER = { perFrame: 50, restX: 184, restFrames: 12, endX: 720 }

/** Plays the answer to a tool: first its animation, then the scroll of an advance, then the awards. */
export class MineMotions extends Owner {
  readonly carts: readonly MineCart[]
  private awards: Awards = []
  /** Number of carts and timers that are still running. */
  private running = 0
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

  playTool(awards: Awards): void {
    const mine = dataHub.mineInfo
    const motion = mine.currentPlayMotionType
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

  playAutoDig(awards: Awards): void {
    this.stop()
    this.awards = awards
    this.board.playAutoDig(() => this.showGetItemPanel(true))
  }

  /** Scrolls when the new columns arrive only after the answer was shown. */
  followLate(): void {
    this.board.follow(() => {})
  }

  /** Returns the carts to their places and cancels what would follow their runs. */
  stop(): void {
    this.stopTimer(this.complete)
    this.stopTick(this.moveBanner)
    this.ui['center/carLabelImg'].hide()
    for (const cart of this.carts) cart.resetPosition()
  }

  private complete(): void {
    if (--this.running > 0) return
    this.stop()
    this.board.follow(() => this.showGetItemPanel(false))
  }

  /** Awards of the sickle only float above its cell, so they open no popup unless `isForced` is set. */
  private showGetItemPanel(isForced: boolean): void {
    const { mineInfo } = dataHub
    if (this.awards.length > 0 && (isForced || mineInfo.currentPlayMotionType !== mineInfo.DAO_Type))
      managerHub.uiManager.showPanel(PanelId.getItemPanel, { arr: this.awards.map(([id, count]) => ItemInfo.of(id, count)) })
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
