import { PanelId } from '#config/panels/panelId.table'
import { needsOfSkill } from '#features/heroes/growth/heroRules'
import { addSkillCell, showSkill } from '#features/heroes/widgets/skillCell'
import { configHub, dataHub } from '#hubs'
import type { HeroItemInfo } from '#state/heroItemInfo'
import type { SkillGrid } from '#ui/cells/skillGrid'
import { ViewKind } from '../playerInfo/otherPlayerInfo'
import { OtherHeroTab } from './otherHeroTab'

type View = typeof import('./otherHeroSkillTabView.view').default

const PLACES = [1, 2, 3, 4] as const

/** A hero's skills, with buttons to its talents and properties. */
export class OtherHeroSkillTabView extends OtherHeroTab<View> {
  private cells: SkillGrid[] = []
  private detailX = 0

  override initUI(): void {
    const { ui } = this
    this.cells = PLACES.map(i => addSkillCell(ui[`skillPos${i}`]))
    this.detailX = ui.detailBtn.getPosition().x
    ui.talentBtn.addTouchCallBack(this.showTalents, this)
    ui.detailBtn.addTouchCallBack(() => this.showPanel(PanelId.heroDetailPanel, { info: this.hero }))
  }

  protected override growthOf(hero: HeroItemInfo) {
    return { level: hero.level, stars: hero.starCount }
  }

  protected drawHero(hero: HeroItemInfo): void {
    const { ui } = this
    for (const i of PLACES) {
      const [skill, cell] = [hero.templateInfo?.showSkillList[i - 1], this.cells[i - 1]]
      const needs = skill && needsOfSkill(skill[0])
      cell.setVisible(skill !== undefined)
      if (skill) showSkill(cell, skill, !!needs && hero.stage >= needs.needStage && hero.starCount >= needs.needStar)
      ui[`skillName${i}`].setString(skill ? (cell.getSkillData()?.name ?? '') : '')
    }
    const hasTalents = (this.isOwn || hero.hasTalentData()) && configHub.talentTemplateList.hasRoleData(hero.templateId)
    ui.talentBtn.setVisible(hasTalents)
    ui.detailBtn.setPosition(hasTalents ? this.detailX : (this.getSize().x - ui.detailBtn.getSize().x) / 2)
  }

  private get isOwn(): boolean {
    return this.params[1] === ViewKind.own
  }

  private showTalents(): void {
    const { TYPE_UPGRADE, TYPE_CHECK } = dataHub.talentInfo
    this.showPanel(PanelId.talentMainPanel, [this.isOwn ? TYPE_UPGRADE : TYPE_CHECK, this.hero.templateId, this.hero])
  }
}
