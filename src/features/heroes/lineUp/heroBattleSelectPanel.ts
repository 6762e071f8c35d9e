import { EventType as E } from '#config/eventType.table'
import { isSystemOpen } from '#config/guide/openRules'
import { PanelId } from '#config/panels/panelId.table'
import { powerText } from '#core/text/sharedTexts'
import { text } from '#core/text/yuyanbaoManager'
import { configHub, dataHub, managerHub } from '#hubs'
import type { HeroItemInfo } from '#state/heroItemInfo'
import { UpBattleType } from '#state/upBattleType.table'
import type { SkillGrid } from '#ui/cells/skillGrid'
import type { PanelParams } from '#ui/panels/panelClasses'
import { HeroesText } from '../heroesText.table'
import { addSkillCell } from '../widgets/skillCell'
import { LineUpPanel } from './lineUpPanel'
import { filledTeam, heroAt, heroesIn, powerOf, RESERVE_PLACES, sendTeam, takeDown, withHeroAt } from './lineUpRules'
import { PlaceDrag } from './placeDrag'
import { HeroBattleSelectYubeiItem } from './placeItems'

type Params = PanelParams['heroBattleSelectPanel']

const CELLS = [0, 1, 2, 3, 4] as const

const DRAGGED_SCALE = 0.42

/** Edits the line-up of one battle type, with its reserves and its elves. */
export class HeroBattleSelectPanel extends LineUpPanel<Params> {
  private _yubeiItems: HeroBattleSelectYubeiItem[] = []
  private _elfSkills: SkillGrid[] = []
  private drag!: PlaceDrag

  private get isRaid(): boolean {
    return this._upBattleType === UpBattleType.RobCatFoodBattle
  }

  override initUI(): void {
    super.initUI()
    const { ui } = this
    this.drag = new PlaceDrag(this._heroBattleItemList, DRAGGED_SCALE, (from, to) => {
      this.swap(from, to)
      return true
    })
    this._yubeiItems = CELLS.map(i => {
      const place = ui[`yubeiyi/cell${i}`]
      const item = new HeroBattleSelectYubeiItem(i + 1, ui.yubeiyi, place)
      place.addNode(item)
      return item
    })
    this._elfSkills = CELLS.map(i => {
      const cell = addSkillCell(ui[`jinengqu/skill${i}`], () => this.openElfMainPanel())
      cell.setTouchPropagation(false)
      cell.setSkillIsAction(true)
      cell.setTypeLabelVisible(false)
      return cell
    })
    ui['topLayer/zhanli'].show()
    ui.jinengqu.addTouchCallBack(this.openElfMainPanel, this)
    ui['topLayer/tipBtn'].addTouchCallBack(() =>
      this.showPanel(PanelId.playerRullerPanel, { desc: text(HeroesText.reserveRules) }),
    )
    ui['downPart/tuijianzhengronganniu'].addTouchCallBack(() => this.showPanel(PanelId.tjzrPanel))
    ui['downPart/oneKeyBtn'].addTouchCallBack(this.oneKeyBtnClickHandler, this)
    ui['downPart/sureBtn'].addTouchCallBack(this.sureBtnClickHandler, this)
  }

  override initEvent(): void {
    super.initEvent()
    const { selfPlayerInfo: player, heroInfoList } = dataHub
    this.listen(player, [E.Gate_Update, E.Player_Level_Update], this.updateZhenRongBtnVisible)
    this.listen(player, E.Gate_Update, this.updateSkillStage)
    this.listen(player, [E.Player_Info_Update, E.Player_Fight_Up], this.updateFight)
    this.listen(player, E.Vip_Info_Update, this.updateYubeiGrid)
    this.listen(heroInfoList, E.HeroList_Reserve_Update, this.updateYubeiGrid)
    this.listen(managerHub.gameDispatcher, E.Player_AwakenStage_Update, this.updateAwakenStage)
  }

  override resetView(): void {
    this.updateZhenRongBtnVisible()
    this.updateAwakenStage()
    this.updateSkillStage()
  }

  override setParams(params?: Params | null): void {
    super.setParams(params)
    for (const item of this._yubeiItems) item.forget()
    this.edit(params?.[0] || UpBattleType.MainLine)
    this.ui['downPart/oneKeyBtn'].setVisible(this.isRaid)
    this.ui['downPart/sureBtn'].setVisible(this.isRaid)
    this.ui['downPart/hintLabel'].setVisible(!this.isRaid)
    this.updateSkillStage()
  }

  // ---- drawing

  protected override updateTopHeroInfoList(): void {
    super.updateTopHeroInfoList()
    this.updateFight()
    this.drag.reset()
    for (const [i, item] of this._yubeiItems.entries())
      item.setHeroId(heroAt(this._battleTypeTeam, RESERVE_PLACES[i]), this._upBattleType)
    const elfIds = dataHub.heroInfoList.getBattleElfList(this._upBattleType)
    for (const [i, cell] of this._elfSkills.entries()) {
      const elf = elfIds[i] ? configHub.elfTemplateList.getTemp(elfIds[i]) : null
      const skill = elf && configHub.skillTemplateList.getSkill(elf.skillGruopId)
      cell.setIcon(skill?.sheet_pic, skill?.pic)
      cell.setJiahao(!skill)
    }
  }

  private updateYubeiGrid(): void {
    for (const item of this._yubeiItems) item.updateView()
  }

  private updateAwakenStage(): void {
    for (const node of [this.ui.yubeiyi, this.ui['topLayer/tipBtn']]) node.setVisible(dataHub.selfPlayerInfo.getIsShowReserver())
  }

  private updateSkillStage(): void {
    this.ui.jinengqu.setVisible(!this.isRaid && isSystemOpen(PanelId.elfMainPanel))
  }

  private updateZhenRongBtnVisible(): void {
    this.ui['downPart/tuijianzhengronganniu'].setVisible(isSystemOpen(PanelId.tjzrPanel))
  }

  private updateFight(): void {
    this.ui['topLayer/zhanli/fightLabel'].setString(powerText(powerOf(this._upBattleType)))
  }

  // ---- taps

  private swap(from: number, to: number): void {
    const team = this._battleTypeTeam
    sendTeam(this._upBattleType, withHeroAt(team, to, heroAt(team, from)))
  }

  protected override tapPlacedHero(hero: HeroItemInfo): void {
    if (!this.isRaid) super.tapPlacedHero(hero)
    else if (heroesIn(this._battleTypeTeam).length <= 1) managerHub.tipsManager.showFloatDesc(HeroesText.oneHeroNeeded)
    else takeDown(this._upBattleType, hero.templateId)
  }

  private oneKeyBtnClickHandler(): void {
    const free = this._infoList.filter(hero => !this._lockHeroIdList.includes(hero.templateId))
    if (this.nextFreePlace() === 0) managerHub.tipsManager.showFloatDesc(HeroesText.placesFull)
    else sendTeam(this._upBattleType, filledTeam(this._battleTypeTeam, free, dataHub.heroInfoList.reserveOpenPlaceList))
  }

  private sureBtnClickHandler(): void {
    if (heroesIn(this._battleTypeTeam).length === 0) {
      managerHub.tipsManager.showFloatDesc(HeroesText.oneHeroNeeded)
      return
    }
    this.closePanel()
    dataHub.catHourseInfo.robCatFoodBattleEvt()
  }

  private openElfMainPanel(): void {
    this.showPanel(PanelId.elfBattlePanel, [this._upBattleType])
  }
}
