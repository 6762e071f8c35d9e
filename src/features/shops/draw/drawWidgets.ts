import { shortNumber } from '#core/text/sharedTexts'
import { stage } from '#engine'
import { configHub, dataHub, managerHub } from '#hubs'
import type { ItemInfo } from '#state/itemInfo'
import { SpineEffect } from '#ui/effects/spineEffect'
import { ListRow } from '#ui/kit/listRow'
import type { TUIImage } from '#ui/kit/tuiImage'
import type { TUINode } from '#ui/kit/tuiNode'
import type { SkipChoice } from '#ui/widgets/skipBox'
import type { RowOf } from '#view'

export const COST_COLOR = '#7b4921'
/** Colour of a cost that the player can't pay. */
export const SHORT_COLOR = '#ff5b5b'
/** Position of the red dot on a view's `ticketButton`. */
export const TICKET_DOT = [244, 42] as const

const MOST_AT_ONCE = 50
const USUAL_BATCH = 10
/**
 * Milliseconds for which a button that draws many at once ignores further taps. Quick taps could close the result and hit the
 * button again. A player who looks at the result takes longer.
 */
export const BATCH_PAUSE = 850
/** How many draws the batch button makes: one for each ticket, at most 50; it shows 10 if the player has no ticket. */
export const batchCount = (owned: number): number => (owned > 0 ? Math.min(owned, MOST_AT_ONCE) : USUAL_BATCH)

/**
 * Arranges the buttons that draw once and with all tickets. The returned function is told whether both would do the same now:
 * then only the first one is shown, in the middle.
 */
export function drawButtonPair(once: TUINode, all: TUINode): (isSame: boolean) => void {
  all.setTouchCD(BATCH_PAUSE)
  const { x } = once.getPosition()
  const middle = (x + all.getPosition().x) / 2
  return isSame => {
    once.setPosition(isSame ? middle : x)
    all.setVisible(!isSame)
  }
}

/** A choice that is stored in the device's settings as 1 or 0. */
export const settingChoice = (settingId: number): SkipChoice => ({
  read: () => dataHub.settingInfo.getSetting(settingId) === 1,
  write: skips => dataHub.settingInfo.setSettng(settingId, skips ? 1 : 0),
})

export function showItemIcon(image: TUIImage, itemId: number): void {
  const template = configHub.itemtemplateList.getTemp(itemId)
  if (template) image.loadSheetPic(template.sheet_pic, template.pic)
}

/** One of the prizes of a draw, shown on a view's `prizeCell`. */
export class PrizeItem extends ListRow<RowOf<typeof import('./wishes/douDouCatTabView.view').default, 'item'>, ItemInfo | null> {
  override initUI(): void {
    this.ui.bg.addTouchCallBack(() => this.data && managerHub.tipsManager.showItemTip(this.data))
  }

  override resetView(): void {
    const { data, ui } = this
    ui.icon.setVisible(data !== null)
    ui.countLabel.setString(data ? shortNumber(data.getCount()) : '')
    if (data) showItemIcon(ui.icon, data.tempId)
  }
}

/** A figure that plays before a draw is sent, even while its panel sleeps. If its place is disposed before, nothing is sent. */
export class DrawShow {
  private readonly figure = new SpineEffect()
  private send: (() => void) | null = null
  private elapsed = 0

  constructor(
    place: TUINode,
    private readonly actor: { figureId: number; x: number; y: number; rest: string; ms: number },
  ) {
    place.component!.addChild(this.figure).setPosition(actor.x, actor.y)
    place.own(this)
    this.figure.setResId(actor.figureId)
    this.figure.play(actor.rest)
  }

  get isPlaying(): boolean {
    return this.send !== null
  }

  play(motion: string, send: () => void): void {
    this.send = send
    this.elapsed = 0
    this.figure.play(motion, false)
    managerHub.tickManager.addTick(this.tick, this)
  }

  private tick(elapsed: number): void {
    this.elapsed += elapsed
    if (this.elapsed < this.actor.ms) return
    // During a new log-in a draw can't be sent. While the player looks, the figure waits until it can: otherwise a free draw
    // would be lost, and the guide would wait for its hero in vain.
    const canSend = managerHub.socketManager.isConnect && !dataHub.isResuming
    if (!canSend && this.figure.isShownIn(stage.root)) return
    const { send } = this
    this.dispose()
    this.figure.play(this.actor.rest)
    // The connection may return minutes later, when a player who has left expects no draw any more.
    if (!canSend) return
    managerHub.uiManager.lastFrame.awaitPanel()
    send?.()
  }

  dispose(): void {
    this.send = null
    managerHub.tickManager.removeTick(this.tick, this)
  }
}
