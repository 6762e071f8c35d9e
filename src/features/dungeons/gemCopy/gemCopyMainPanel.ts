import { EventType as E } from '#config/eventType.table'
import { PayType } from '#config/items/itemId.table'
import { PanelId } from '#config/panels/panelId.table'
import { UIConst } from '#config/panels/uiConst'
import { RedDot } from '#config/redDots/redDotId.table'
import { SharedText } from '#core/text/sharedText.table'
import { text } from '#core/text/yuyanbaoManager'
import { configHub, dataHub, managerHub } from '#hubs'
import { FigureSlot } from '#scene/models/figureSlot'
import type { EffectObj2D } from '#ui/effects/effectObj2D'
import { PieMask } from '#ui/kit/pieMask'
import type { TUINode } from '#ui/kit/tuiNode'
import { BasePanel } from '#ui/panels/basePanel'
import { DungeonsText } from '../dungeonsText.table'
import { AutoOpening, hasGemCard } from './autoOpening'
import { GemCopyGridItem, gemPicture } from './gemCopyGridItem'
import { CELL_COUNT, finishCost, gemCopyDefines, SIDE } from './gemCopyRules'
import { BossAction, CellState, GridMode, FloorState as State } from './messages'

type View = typeof import('./gemCopyMainPanel.view').default

const GRID = { x: 47, y: 653, stepX: 126, stepY: 128 }
const TIP = {
  left: 50,
  above: 170,
  padding: 40,
  texts: { 1: DungeonsText.boxesHint, 2: DungeonsText.bossHint, 3: SharedText.gemCardGain },
}
const Effect = { finger: 500012, card: 500020, door: 500040 }
/** Text and skin of the main button; other states have none. */
const MAIN_BUTTON: Readonly<Record<number, readonly [textId: number, skin: string]>> = {
  [State.bossReady]: [DungeonsText.fightBoss, 'btn_green'],
  [State.converting]: [DungeonsText.finishNow, 'btn_yellow'],
  [State.converted]: [DungeonsText.claimAwards, 'btn_green'],
  [State.cleared]: [DungeonsText.toNextFloor, 'btn_green'],
}

const askForGrid = () => managerHub.gemCopyMessageSender.sendOpenDot(GridMode.whole)
const secondsLeft = () => Math.max(dataHub.gemCopyInfo.curEndTime - Math.floor(dataHub.systemDateInfo.getSystemTimeSec()), 0)
const clockText = (seconds: number) => dataHub.systemDateInfo.secondsToDateString3(seconds)

/** A floor of the gem copy: the grid that hides the boxes, below its boss. */
export class GemCopyMainPanel extends BasePanel<View> {
  private defines = gemCopyDefines()
  private cells: GemCopyGridItem[] = []
  private readonly boss = new FigureSlot({ rotation: [0, -15, 0], scale: 0.5, offset: [70, 10] })
  private shownTeamId: number | null = null
  private shownSeconds = -1
  private hasJustEntered = false
  private stateEffect: EffectObj2D | null = null
  private cardEffect: EffectObj2D | null = null
  private scorePie!: PieMask
  private auto!: AutoOpening

  override initUI(): void {
    const { ui } = this
    const { copyTypeTemplateList: modes } = configHub
    this.initFrame('gemCopyditu', 'closeBtn')
    ui.titleLabel.setString(modes.getInfo(modes.GEM_ID)?.name ?? '')
    this.cells = Array.from({ length: CELL_COUNT }, (_, index) => this.createCell(index))
    this.scorePie = new PieMask(ui['center/baoshi/jdt1'], { radius: 52, start: 270, anticlockwise: true })
    this.auto = new AutoOpening(this, index => this.cells[index].nodeClick())
    ui['center/baoshi'].registerRedDotIds([RedDot.gemCopySui], true, 110, 20)
    ui['center/baoshi'].addTouchCallBack(this.claimScoreAward, this)
    ui['center/boss'].addTouchCallBack(() => managerHub.tipsManager.showFloatDesc(DungeonsText.findBoxesFirst))
    ui['center/door'].addTouchCallBack(this.doorEnter, this)
    for (const n of [1, 2, 3] as const) ui[`center/tubiao${n}`].addTouchCallBack(icon => this.showTip(icon, TIP.texts[n]))
    this.onTap(ui.gemCopyditu)
    this.onTap(ui.tipsBtn, () => this.showPanel(PanelId.playerRullerPanel, { desc: text(DungeonsText.gemCopyRules) }))
    this.onTap(ui.fightBtn, () => this.fightBtnClick())
    this.onTap(ui.oneBtn, () => this.showPanel(PanelId.gemCopyInfoPanel))
    this.onTap(ui.twoBtn, () => managerHub.gemCopyMessageSender.sendFight(BossAction.convert))
  }

  private createCell(index: number): GemCopyGridItem {
    const layer = this.ui['center/cellLayer']
    const cell = new GemCopyGridItem(index + 1, layer)
    cell.setCallBack(() => this.hideTip())
    cell.setName(`gemCopyMainPanel_girdItem${index + 1}`)
    cell.setPosition(GRID.x + (index % SIDE) * GRID.stepX, GRID.y + Math.floor(index / SIDE) * GRID.stepY)
    layer.addNode(cell)
    cell.setHierarchy('resources/ui/gemCopyMainPanel/gemCopyMainPanel_girdItem.lh')
    return cell
  }

  /** Adds a tap that also hides the tip bubble. */
  private onTap(node: TUINode, action?: () => void): void {
    node.addTouchCallBack(() => {
      this.hideTip()
      action?.()
    })
  }

  override initEvent(): void {
    const info = dataHub.gemCopyInfo
    this.listen(info, E.Gem_Copy_Hp_Update, this.hpUpdate)
    this.listen(info, E.Gem_Copy_Info_Update, this.infoUpdate)
    this.listen(info, E.Gem_Copy_Score_Update, this.scoreUpdate)
    this.listen(info, E.Gem_Copy_View_Update, this.viewUpdate)
  }

  override renew(): void {
    askForGrid()
  }

  override setParams(): void {
    super.setParams()
    this.showFloor()
  }

  override onDormancy(): void {
    this.auto.setOn(false)
    this.hideTip()
    super.onDormancy()
  }

  // ---- drawing

  private showFloor(): void {
    const info = dataHub.gemCopyInfo
    this.defines = gemCopyDefines()
    this.hasJustEntered = false
    if (!info.curDotList) {
      info.curDotList = []
      askForGrid()
    }
    this.viewUpdate([], true)
    this.hpUpdate()
    this.infoUpdate()
    this.scoreUpdate()
  }

  private hpUpdate(): void {
    const { curLeftHp, totalHp } = dataHub.gemCopyInfo
    this.ui['center/hpLabel'].setString(`${curLeftHp}/${totalHp}`)
    if (hasGemCard() && curLeftHp > 0) this.cardEffect ??= this.ui['center/zidongtanbaoicon2'].spawnEffect(Effect.card, 60, 50)
    else {
      this.cardEffect?.dispose()
      this.cardEffect = null
    }
  }

  private scoreUpdate(): void {
    const { curScore } = dataHub.gemCopyInfo
    this.ui['center/baoshi/scoreLabel'].setString(`${curScore}/${this.defines.scoreTarget}`)
    this.scorePie.setShare(curScore, this.defines.scoreTarget)
  }

  private viewUpdate(cellIds: readonly number[], isWhole: boolean): void {
    if (isWhole) for (const cell of this.cells) cell.updateData(false)
    else for (const cellId of cellIds) this.showOpening(cellId)
    this.ui['center/boxLabel'].setString(this.foundText())
    if (dataHub.gemCopyInfo.curState === State.searching) this.updateBar()
  }

  private foundText(): string {
    return `${dataHub.gemCopyInfo.getTotalBox()}/${this.defines.boxTarget}`
  }

  private showOpening(cellId: number): void {
    this.cells[cellId - 1]?.updateData(true)
    const state = dataHub.gemCopyInfo.getDataById(cellId)?.state ?? -1
    const gain = this.defines.gains[state]
    if (gain === undefined) return
    const shard = UIConst.getImageStr(gemPicture('baoshisuipian'), 37, 38)
    managerHub.tipsManager.showFloatDesc(state === CellState.box ? DungeonsText.boxFound : DungeonsText.itemGained, shard, gain)
  }

  private infoUpdate(): void {
    const { ui } = this
    const { curState: state, curBossTeamId } = dataHub.gemCopyInfo
    const isCleared = state === State.cleared
    this.showBoss(isCleared ? null : curBossTeamId)
    ui['center/boss'].setTouchEnable(state === State.searching)
    ui['center/door'].setVisible(isCleared)
    ui['center/descLabel'].setString(isCleared ? text(DungeonsText.floorDone) : '')
    ui['center/countLabel'].setString(isCleared ? '' : `${state === State.converted ? 1 : 0}/1`)
    ui['center/defeated'].setVisible(isCleared)
    ui['center/barBg'].setVisible(!isCleared)
    this.updateButtons(state)
    this.updateBar()
    if (state === State.converting) this.startTick(this.convertTick)
    else this.stopTick(this.convertTick)

    this.stateEffect?.dispose()
    this.stateEffect = null
    if (state === State.bossReady) this.stateEffect = ui.fightBtn.spawnEffect(Effect.finger, 236, 20)
    else if (isCleared) this.stateEffect = ui['center/door'].spawnEffect(Effect.door, 100, 130)
    if (state === State.searching && this.hasJustEntered) managerHub.tipsManager.showFloatDesc(DungeonsText.floorEntered)
    this.hasJustEntered = false
  }

  private showBoss(teamId: number | null): void {
    if (teamId === this.shownTeamId) return
    this.shownTeamId = teamId
    this.boss.show(this.ui['center/boss'], configHub.gemCopyTemplateList.getItem(teamId ?? 0)?.figureId ?? 0)
  }

  private updateButtons(state: number | null): void {
    const { fightBtn, oneBtn, twoBtn, hintLabel } = this.ui
    const main = MAIN_BUTTON[state ?? -1]
    hintLabel.setVisible(state === State.searching)
    oneBtn.setVisible(state === State.challengeOrConvert)
    twoBtn.setVisible(state === State.challengeOrConvert)
    fightBtn.setVisible(main !== undefined)
    fightBtn.setReddot(state === State.converted)
    if (!main) return
    fightBtn.setString(text(main[0]))
    fightBtn.setCommonSkin(main[1])
  }

  private updateBar(): void {
    const { boxTarget, convertSeconds } = this.defines
    const info = dataHub.gemCopyInfo
    const seconds = secondsLeft()
    this.shownSeconds = seconds
    if (info.curState === State.searching) this.drawBar('green', info.getTotalBox() / boxTarget, this.foundText())
    else if (info.curState === State.bossReady || info.curState === State.challengeOrConvert)
      this.drawBar('green', 1, text(DungeonsText.bossAppeared))
    else if (info.curState === State.converting) this.drawBar('orange', 1 - seconds / convertSeconds, clockText(seconds))
    else if (info.curState === State.converted) this.drawBar('orange', 1, clockText(0))
    else this.drawBar(null, 0, '')
  }

  private drawBar(colour: 'green' | 'orange' | null, share: number, label: string): void {
    for (const hue of ['green', 'orange'] as const) this.ui[`center/${hue}Bar`].setVisible(hue === colour)
    if (colour) this.ui[`center/${colour}Bar`].setPercent(share)
    this.ui['center/barLabel'].setString(label)
  }

  private convertTick(): void {
    if (secondsLeft() !== this.shownSeconds) this.updateBar()
  }

  private showTip(icon: TUINode, textId: number): void {
    const { ui } = this
    const { x, y } = icon.getPosition()
    ui['center/tipLayer/label'].setStringById(textId)
    const height = ui['center/tipLayer/label'].getTextHeight() + TIP.padding
    ui['center/tipLayer/bg'].setSize(null, height)
    ui['center/tipLayer/tail'].setPosition(null, height)
    ui['center/tipLayer'].setPosition(x - TIP.left, y - TIP.above - height)
    ui['center/tipLayer'].show()
  }

  private hideTip(): void {
    this.ui['center/tipLayer'].hide()
  }

  // ---- taps

  private claimScoreAward(): void {
    const need = this.defines.scoreTarget - dataHub.gemCopyInfo.curScore
    if (need <= 0) managerHub.gemCopyMessageSender.sendGetScoreAward()
    else managerHub.tipsManager.showFloatDesc(DungeonsText.gemFragmentsLacking, need)
  }

  private fightBtnClick(): void {
    const state = dataHub.gemCopyInfo.curState
    if (state === State.bossReady) this.showPanel(PanelId.gemCopyInfoPanel)
    else if (state === State.converting) this.askToFinish()
    else if (state === State.converted) managerHub.gemCopyMessageSender.sendFight(BossAction.finish)
    else if (state === State.cleared) this.doorEnter()
  }

  private askToFinish(): void {
    const seconds = secondsLeft()
    managerHub.tipsManager.showDialogTip2({
      desc: text(DungeonsText.persuadeQuestion, finishCost(seconds), clockText(seconds)),
      btn1Text: text(DungeonsText.persuadeNow),
      onBtn1Click: () => {
        if (dataHub.selfPlayerInfo.moneyInfo.checkMoneyEnough(PayType.Gold, finishCost(secondsLeft()), true))
          managerHub.gemCopyMessageSender.sendFight(BossAction.finish)
      },
    })
  }

  private doorEnter(): void {
    this.hasJustEntered = true
    managerHub.gemCopyMessageSender.sendNext()
  }
}
