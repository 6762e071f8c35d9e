/*
 * Runs the map of one copy. `position` is the state that the rest hangs on: it picks the leg of
 * the path, the pirate beside the ship and the buttons on show. `setParams` builds the map from
 * the copy and position it gets, using the ship and track that `initUI` has made. `sailOn`
 * (animated) and `jumpTo` (at once) both change the position through `moveTo`, which also reports
 * it to the server. Arriving records are redrawn by `drawStars` without moving the ship.
 */
import { EventType as E } from '#config/eventType.table'
import { PanelId } from '#config/panels/panelId.table'
import { RedDot } from '#config/redDots/redDotId.table'
import { SharedText } from '#core/text/sharedText.table'
import { text } from '#core/text/yuyanbaoManager'
import { dataHub, managerHub } from '#hubs'
import type { TUINode } from '#ui/kit/tuiNode'
import { BasePanel } from '#ui/panels/basePanel'
import type { PanelParams } from '#ui/panels/panelClasses'
import { HeadItem } from '#ui/widgets/headItem'
import { ExpeditionsText } from '../../expeditionsText.table'
import { lacksPass, passesLeft } from '../sailProgress'
import { copyRow, piratesOf, sailSettings } from '../sailRules'
import { lightStars, THREE } from '../sailWidgets'
import { SailCopyShipIndicator } from './sailCopyShipIndicator'
import { OwnShip, SailCopyShipLayer } from './ships'
import { StarTrack } from './starTrack'

type View = typeof import('./sailCopyMainPanel.view').default
type Params = PanelParams['sailCopyMainPanel']

const TILE = { w: 720, h: 1280 }
/** The y at which the map keeps the player's ship, from the top of the screen. */
const SHIP_Y = 640
/**
 * For this long after `setParams` the map takes no touches; `releaseMap` then frees it and centres
 * the ship once more.
 */
const SETTLE_MS = 100
const ALL_STARS = 3

/** The sea of one copy: the player's ship sails from pirate to pirate. */
export class SailCopyMainPanel extends BasePanel<View, Params> {
  private copyId = 0
  /** 0 at the start, else beside that pirate. */
  private position = 0
  private isSailing = false
  private ship!: OwnShip
  private pirates: SailCopyShipLayer[] = []
  private tiles: TUINode[] = []
  private track!: StarTrack
  private piratePointer!: SailCopyShipIndicator

  override initUI(): void {
    const { ui } = this
    const map = ui.sea.component!
    managerHub.redDotManager.changePopCount(RedDot.sailCountRed, 0)
    ui['topLayer/titleLabel'].setStringById(SharedText.setSail)
    this.track = new StarTrack(ui)
    map.on('press', () => this.track.preview.hide())
    this.ship = new OwnShip()
    ui.sea.getITopNode().setName('ships')
    ui.sea.getITopNode().addNode(this.ship)
    new HeadItem(ui['zhishi/head']).setSelfHead()
    new SailCopyShipIndicator(map, ui.zhishi).changeRole(this.ship)
    this.piratePointer = new SailCopyShipIndicator(map, ui.boardzhishi, ui.zhishi.component)
    this.initButtons()
    // The flag is still set here when the player came from the list of copies, as `setParams`
    // clears it later. In that case the request is skipped.
    if (!dataHub.sailInfo.isItemSelecteEnter) managerHub.sailCopyMessageSender.sendGetTotalInfo(1)
  }

  private initButtons(): void {
    const { ui } = this
    const taps: [TUINode, () => void][] = [
      [ui['topLayer/tipBtn'], () => this.showPanel(PanelId.playerRullerPanel, { desc: text(ExpeditionsText.sailRules) })],
      [ui['downLayer/fastBtn'], () => this.showPanel(PanelId.sailCopyFastGoPanel, piratesOf(this.copyId))],
      [ui['downLayer/selectBtn'], () => this.showPanel(PanelId.sailCopySelectPanel, true)],
      [ui['downLayer/rankBtn'], () => this.showPanel(PanelId.sailCopyRankPanel)],
      [ui['downLayer/closeBtn'], () => this.closePanel()],
      [ui['downLayer/fightBtn'], () => this.askFight()],
      [ui['downLayer/goupBtn'], () => this.sailOn()],
    ]
    for (const [button, tap] of taps)
      button.addTouchCallBack(() => {
        this.track.preview.hide()
        tap()
      })
  }

  override initEvent(): void {
    const { sailInfo } = dataHub
    this.listen(sailInfo, E.Sail_Total_Info_Update, this.updateStars)
    this.listen(sailInfo, E.Sail_Current_Info_Update, this.drawStars)
    this.listen(sailInfo, E.Sail_Main_Info_Update, this.drawPasses)
    this.listen(sailInfo, E.Sail_Main_Go_Way, (index, sailsOn) => (sailsOn ? this.sailOn() : this.jumpTo(index)))
    this.listen(managerHub.gameDispatcher, E.Login_Bin_Finish, this.enterAgain)
  }

  override setParams(params?: Params): void {
    super.setParams(params)
    // Cleared once `initUI` has used it, so that an ordinary close of this panel sends the request
    // with 0 in `dispose`. It is cleared even when no params come.
    dataHub.sailInfo.isItemSelecteEnter = false
    if (!params) return
    ;[this.copyId, this.position] = params
    this.isSailing = false
    this.ui['topLayer/gateLabel'].setStringById(ExpeditionsText.sea, this.copyId)
    this.ship.putAt(this.leg)
    this.launchPirates()
    this.layTiles()
    this.followShip()
    this.ui.sea.setTouchEnable(false)
    this.startTimer(SETTLE_MS, this.releaseMap)
    this.drawStars()
  }

  override dispose(): void {
    if (!dataHub.sailInfo.isItemSelecteEnter) managerHub.sailCopyMessageSender.sendGetTotalInfo(0)
    super.dispose()
  }

  /** A reconnect has cleared the records, so they are requested again. */
  private enterAgain(): void {
    managerHub.sailCopyMessageSender.sendGetTotalInfo(1)
    managerHub.sailCopyMessageSender.sendEnterSail(this.copyId)
  }

  private get leg(): number[][] {
    return copyRow(this.copyId).getPath()[this.position]
  }

  /**
   * Position 0 has no pirate, and position 1 is the first entry of `pirates`, hence the minus one.
   * At the start the index is -1 and the result undefined, so callers use `?.` or test it. The
   * path, in contrast, is indexed by `position` directly, because it has a leg for the start.
   */
  private get currentPirate(): SailCopyShipLayer | undefined {
    return this.pirates[this.position - 1]
  }

  // ---- drawing

  private launchPirates(): void {
    for (const pirate of this.pirates) pirate.dispose()
    this.pirates = piratesOf(this.copyId).map(row => {
      const pirate = new SailCopyShipLayer(row)
      pirate.copyId = this.copyId
      pirate.setName(`pirate${row.pirate_index}`)
      this.ui.sea.getITopNode().addNode(pirate)
      return pirate
    })
    // This needs the new `pirates` array, so it comes after the loop that fills it.
    this.currentPirate?.setIsFighting(true)
  }

  private layTiles(): void {
    const row = copyRow(this.copyId)
    const names = row.getMap()
    // The y of the path's first point sets the height of the map. A start at 3000 needs ceil(3000
    // / 1280) = 3 tiles, 3840 pixels in all.
    const count = Math.ceil(row.getPath()[0][0][1] / TILE.h)
    for (const tile of this.tiles) tile.dispose()
    this.tiles = Array.from({ length: count }, (_, i) => {
      const tile = managerHub.tCreator.createImage()
      this.ui.sea.getItemNode().addNode(tile)
      tile.setSize(TILE.w, TILE.h)
      // Tiles are laid from the bottom up, with the first picture at the start of the voyage. Of
      // three tiles, the first stands at y 2560 and the last at 0. The names repeat when there are
      // more tiles than pictures.
      tile.setPosition(0, (count - 1 - i) * TILE.h)
      tile.loadOutPic(`resources/ui/outPic/sail/${names[i % names.length]}.jpg`)
      return tile
    })
    this.ui.sea.setContentViewSize(TILE.w, count * TILE.h)
  }

  /** `copyId` is missing when the records of all copies have arrived. */
  private updateStars(copyId?: number): void {
    // Records can arrive before `setParams` has given a copy, and those of another copy change
    // nothing here. A missing `copyId` passes the test.
    if (!this.copyId || (copyId && copyId !== this.copyId)) return
    this.drawStars()
    if (!copyId) this.track.previewLastBox()
  }

  private drawStars(): void {
    const { ui, copyId } = this
    if (!copyId) return
    const { sailInfo } = dataHub
    const isFull = sailInfo.totalInfoList.get(copyId)?.stars === copyRow(copyId).total_star
    this.track.draw(copyId)
    ui['downLayer/selectBtn'].setReddot(sailInfo.checkCanGetWithoutId(copyId))
    // The hint sends the player to other copies, so it waits until this one has all its stars,
    // nothing is left to claim and another is still unfinished.
    const showsHint = isFull && !this.track.hasClaimable && sailInfo.checkOtherNoAllPassWithoutId(copyId)
    for (const node of [ui['downLayer/liaotianqipao'], ui['downLayer/desLabel']]) node.setVisible(showsHint)
    for (const pirate of this.pirates) pirate.updatePos()
    // The pointer marks the first pirate in order with fewer than three stars. When all have
    // three, the role becomes null and no star is lit.
    const nextPirate = this.pirates.find(pirate => pirate.getStar() < ALL_STARS) ?? null
    this.piratePointer.changeRole(nextPirate)
    lightStars(
      THREE.map(i => ui[`boardzhishi/star${i}`]),
      nextPirate?.getStar() ?? 0,
    )
    this.drawPasses()
    this.updateBtnState()
  }

  private drawPasses(): void {
    this.ui['topLayer/timesLabel'].setStringById(ExpeditionsText.newPiratesLeft, passesLeft(), sailSettings().passesPerDay)
  }

  private updateBtnState(): void {
    const stars = this.currentPirate?.getStar()
    // From the start the ship may sail on freely, but beside a pirate it needs at least one star
    // from him and a further pirate ahead. With five pirates, one star at position 3 shows both
    // buttons, while no star shows just the fight button. At position 0 `stars` is undefined,
    // which hides the fight button.
    const canSailOn = this.position === 0 || (!!stars && this.position < this.pirates.length)
    this.ui['downLayer/fightBtn'].setVisible(!this.isSailing && stars !== undefined && stars < ALL_STARS)
    this.ui['downLayer/goupBtn'].setVisible(!this.isSailing && canSailOn)
  }

  private followShip(): void {
    // A ship at y 2000 asks for a scroll of 1360, which puts it 640 below the top of the screen.
    this.ui.sea.component!.scrollTo(0, this.ship.component!.y - SHIP_Y)
  }

  private releaseMap(): void {
    // Touches stay off during a voyage, since dragging would work against the scrolling that
    // follows the ship.
    this.ui.sea.setTouchEnable(!this.isSailing)
    this.followShip()
  }

  // ---- taps

  private askFight(): void {
    const pirate = this.currentPirate?.data
    // At the start there is no pirate to fight, so nothing happens.
    if (!pirate) return
    if (lacksPass(pirate.pirate_index)) managerHub.tipsManager.showFloatDesc(ExpeditionsText.noPassesLeft)
    else this.showPanel(PanelId.sailCopyFightInfoPanel, [this.copyId, pirate])
  }

  private moveTo(position: number, isSailing: boolean): void {
    // The old pirate loses his sign before `position` changes, because `currentPirate` is looked
    // up through it.
    this.currentPirate?.setIsFighting(false)
    this.position = position
    this.isSailing = isSailing
    managerHub.sailCopyMessageSender.sendSelfPos(this.copyId, position)
    this.updateBtnState()
  }

  private sailOn(): void {
    if (this.position >= this.pirates.length) return
    this.track.preview.hide()
    // The position moves on before the ship does. `leg` therefore gives the path to the next
    // pirate, and `currentPirate` in the final callback is the one just reached.
    this.moveTo(this.position + 1, true)
    this.releaseMap()
    this.ship.sail(
      this.leg,
      () => this.followShip(),
      () => {
        // `releaseMap` and `updateBtnState` both read this, so it is reset before they run;
        // otherwise the map would stay locked and the buttons hidden.
        this.isSailing = false
        this.currentPirate?.showInsideing()
        this.releaseMap()
        this.updateBtnState()
      },
    )
  }

  private jumpTo(pirateIndex: number): void {
    // Choosing the pirate beside the ship changes nothing and sends nothing.
    if (pirateIndex === this.position) return
    this.moveTo(pirateIndex, false)
    this.currentPirate?.setIsFighting(true)
    this.ship.putAt(this.leg)
    this.releaseMap()
  }
}
