import { EventType as E } from '#config/eventType.table'
import { PanelId } from '#config/panels/panelId.table'
import { PropertyId as P } from '#config/properties/propertyId.table'
import { configHub, dataHub } from '#hubs'
import type { SkillGrid } from '#ui/cells/skillGrid'
import { BasePanel } from '#ui/panels/basePanel'
import { leaderBonusOf, leaderDamageText, withStage } from '../growth/heroRules'
import { awaitsAwakening, leaderOffer } from '../growth/levelOffer'
import { HeroFigure } from '../widgets/heroFigure'
import { drawOffer, takeLeaderOffer } from '../widgets/offerButton'
import { addSkillCell, showSkill } from '../widgets/skillCell'

type View = typeof import('./roleUpgradeInfoPanel.view').default

const PROPERTIES = [P.attack, P.hp, P.defence, P.attackRate, P.hpRate, P.defenceRate]

/** The leader's level, its bonus for the team, and its skills. */
export class RoleUpgradePanel extends BasePanel<View> {
  private readonly figure = new HeroFigure({ scale: 0.8, offset: [110, 180], greet: true })
  private skillCells: SkillGrid[] = []

  override initUI(): void {
    const { ui } = this
    const skills = configHub.roleTemplateList.getInfo(dataHub.selfPlayerInfo.getRoleId())?.showSkillList ?? []
    this.setTouchThrough(true)
    this.figure.showLeader(ui.rolePos)
    ui.upBtn.addTouchCallBack(this.btnClickHandler, this)
    this.skillCells = [ui.skillPos1, ui.skillPos2, ui.skillPos3].slice(0, skills.length).map((place, index) => {
      const cell = addSkillCell(place, () => this.showSkillTip(index))
      showSkill(cell, skills[index], true)
      return cell
    })
    this.updateSkillLockView()
  }

  override initEvent(): void {
    const { gourmetSupplyInfo, selfPlayerInfo } = dataHub
    this.listen(selfPlayerInfo, [E.Player_Level_Update, E.Leader_Property_Update], this.resetView)
    this.listen(selfPlayerInfo.moneyInfo, E.Player_Money_Update, this.updateButton)
    this.listen(gourmetSupplyInfo, E.GourmetSupply_Info, this.updateSkillLockView)
  }

  override resetView(): void {
    const { ui } = this
    const { leaderPropertys, userLevel, userStage } = dataHub.selfPlayerInfo
    const stage = configHub.stageTemplateList.getLeadTemp(userStage)
    ui.levelLabel.setString(withStage(`Lv.${userLevel}`, userStage))
    ui.hurtLabel.setString(leaderDamageText())
    for (const i of [0, 1, 2, 3, 4, 5] as const) {
      const id = PROPERTIES[i]
      const row = configHub.propertyTemplateList.getInfo(id)
      ui[`proItem${i}/nameLabel`].setString(row?.getLeaderPropName(true) ?? '')
      ui[`proItem${i}/valueLabel`].setString(row?.getTrueShowStr(leaderPropertys.get(id) || leaderBonusOf(id, stage)) ?? '')
    }
    this.updateButton()
  }

  private updateButton(): void {
    drawOffer(this.ui.upBtn, leaderOffer(), this.ui.juexingLabel)
  }

  /** The first skill is unlocked by the gourmet supply, the others by its dishes. */
  private updateSkillLockView(): void {
    const { gourmetSupplyInfo: supply } = dataHub
    for (const [index, cell] of this.skillCells.entries())
      cell.setSkillIsAction(supply.isOpen() && (index === 0 || supply.isActiveSkillId(cell.getSkillGroupId() ?? 0)))
  }

  private showSkillTip(index: number): void {
    const cell = this.skillCells[index]
    this.showPanel(PanelId.gourmetSupplySkillTips, [
      cell.getSkillGroupId() ?? 0,
      cell.getActType() ?? 0,
      cell.getIsAction(),
      index,
    ])
  }

  private btnClickHandler(): void {
    if (dataHub.heroInfoList.getIsCanAwaken() && awaitsAwakening()) {
      this.showPanel(PanelId.heroAwakeningPanel)
      this.closePanel()
    } else takeLeaderOffer()
  }
}
