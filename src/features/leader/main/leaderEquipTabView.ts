import { EventType as E } from '#config/eventType.table'
import { isSystemOpen } from '#config/guide/openRules'
import { PanelId as P } from '#config/panels/panelId.table'
import { PropertyId } from '#config/properties/propertyId.table'
import { RedDot } from '#config/redDots/redDotId.table'
import { ShapeType } from '#features/growth/outfit/shapeType.table'
import { leaderBonusOf } from '#features/heroes/growth/heroRules'
import { HeroFigure } from '#features/heroes/widgets/heroFigure'
import { configHub, dataHub, managerHub } from '#hubs'
import { BasePanel } from '#ui/panels/basePanel'
import type { PanelParams } from '#ui/panels/panelClasses'
import { EquipPage } from '../equip/equipPage'
import { showRules } from '../equip/wardrobeDrawing'
import { LeaderText } from '../leaderText.table'

type View = typeof import('./leaderEquipTabView.view').default
type Params = PanelParams['leaderEquipTabView']

const ROLE_PAGE = 1
const PLACES = [0, 1, 2, 3, 4, 5] as const
const RULES = { role: LeaderText.leaderRules, equipment: LeaderText.leaderEquipRules }
const OUTFIT_LINK = `1$${P.roleFashionTabView}$0$0$0$0$0$100`
const PROPERTY_ROWS = [
  [0, PropertyId.hp],
  [1, PropertyId.attack],
  [2, PropertyId.defence],
  [3, PropertyId.hpRate],
  [4, PropertyId.attackRate],
  [5, PropertyId.defenceRate],
] as const
/** Buttons that are shown while their system is open. */
const ENTRIES = [
  { name: 'downLayer/roleLayer/touxianBtn', panelId: P.chenghaoPanel, dot: RedDot.chenghao },
  { name: 'downLayer/roleLayer/titleBtn', panelId: P.titlePanel, dot: RedDot.titleUp },
] as const

/** The leader's tab: the figure with its bonus for every hero, and the equipment page. */
export class LeaderEquipTabView extends BasePanel<View, Params> {
  private readonly figure = new HeroFigure({ rotation: [0, -35, 0], offset: [200, 230], scale: 0.88 })
  private equipment!: EquipPage
  private showsEquipment = false

  override initUI(): void {
    const { ui } = this
    const places = PLACES.map(i => ui[`center/equipLayer/cell${i}`])
    this.equipment = new EquipPage(this, ShapeType.leader, places, ui['center/equipLayer'], ui['downLayer/equipLayer'])
    ui['upLayer/equipBtn'].addTouchCallBack(this.openEquipment, this)
    ui['upLayer/equipBtn'].registerRedDotIds([RedDot.leaderEquipWearRed, RedDot.leaderEquipStrengRed], true)
    ui['upLayer/roleBtn'].addTouchCallBack(() => this.showPage(false))
    ui['upLayer/roleBtn'].registerRedDotIds([RedDot.chenghao, RedDot.titleUp], true)
    ui['upLayer/tipBtn'].addTouchCallBack(() => showRules(this.showsEquipment ? RULES.equipment : RULES.role))
    for (const { name, panelId, dot } of ENTRIES) {
      ui[name].addTouchCallBack(() => this.showPanel(panelId as number))
      ui[name].registerRedDotIds([dot], true)
    }
    ui['downLayer/roleLayer/yiguiBtn'].addTouchCallBack(() => managerHub.triggerManager.doTriggerByStr(OUTFIT_LINK))
    ui['downLayer/roleLayer/yiguiBtn'].registerRedDotIds([RedDot.roleShape, RedDot.roleBullet], true)
  }

  override initEvent(): void {
    const { selfPlayerInfo, settingInfo } = dataHub
    this.equipment.initEvent()
    this.listen(settingInfo, E.Setting_RenameState, this.updateFigure)
    this.listen(selfPlayerInfo, E.SelfPlayerShape_Update, this.updateFigure)
    this.listen(selfPlayerInfo, E.Gate_Update, this.updateEntries)
    this.listen(selfPlayerInfo, [E.Player_Level_Update, E.Leader_Property_Update], this.updateProperties)
  }

  override setParams(params?: Params): void {
    super.setParams(params)
    if (!params) return
    if (params[0] === ROLE_PAGE) this.showPage(false)
    else this.openEquipment()
  }

  override resetView(): void {
    this.equipment.resetView()
    this.updateFigure()
    this.updateProperties()
    this.updateEntries()
    this.showPage(this.showsEquipment && isSystemOpen(P.leaderEquipOpenTabView))
  }

  private updateEntries(): void {
    this.ui['upLayer/equipBtn'].setGray(!isSystemOpen(P.leaderEquipOpenTabView))
    for (const { name, panelId } of ENTRIES) this.ui[name].setVisible(isSystemOpen(panelId))
  }

  private updateFigure(): void {
    this.ui['upLayer/nameLabel'].setString(dataHub.selfPlayerInfo.nick)
    this.figure.showLeader(this.ui['center/roleLayer/figurePos'])
  }

  private updateProperties(): void {
    const { ui } = this
    const { leaderPropertys, userStage } = dataHub.selfPlayerInfo
    const stage = configHub.stageTemplateList.getLeadTemp(userStage)
    ui['upLayer/stageLabel'].setString(`${userStage}阶`)
    for (const [row, id] of PROPERTY_ROWS) {
      const template = configHub.propertyTemplateList.getInfo(id)!
      ui[`downLayer/roleLayer/propName${row}`].setString(template.getLeaderPropName(true))
      ui[`downLayer/roleLayer/propValue${row}`].setString(
        template.getTrueShowStr(leaderPropertys.get(id) || leaderBonusOf(id, stage)),
      )
    }
  }

  private openEquipment(): void {
    if (managerHub.systemOpenTester.isCanShow(P.leaderEquipOpenTabView, true)) this.showPage(true)
  }

  private showPage(isEquipment: boolean): void {
    const { ui } = this
    if (isEquipment !== this.showsEquipment) managerHub.uiManager.lastFrame.turnPage()
    this.showsEquipment = isEquipment
    for (const name of ['center/equipLayer', 'downLayer/equipLayer', 'upLayer/roleBtn'] as const) ui[name].setVisible(isEquipment)
    for (const name of ['center/roleLayer', 'downLayer/roleLayer', 'upLayer/equipBtn'] as const) ui[name].setVisible(!isEquipment)
  }

  override onDormancy(): void {
    this.figure.dispose()
    super.onDormancy()
  }
}
