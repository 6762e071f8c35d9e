import { PanelId } from '#config/panels/panelId.table'
import { UIConst } from '#config/panels/uiConst'
import { PropertyId } from '#config/properties/propertyId.table'
import { shortNumber } from '#core/text/sharedTexts'
import { text } from '#core/text/yuyanbaoManager'
import { configHub, dataHub } from '#hubs'
import { FigureSlot } from '#scene/models/figureSlot'
import type { HeroItemInfo } from '#state/heroItemInfo'
import { displayHero } from '#state/shownHero'
import type { SkillGrid } from '#ui/cells/skillGrid'
import { BasePanel } from '#ui/panels/basePanel'
import type { PanelParams } from '#ui/panels/panelClasses'
import { figureOf } from '../growth/heroRules'
import { HeroesText } from '../heroesText.table'
import { addSkillCell, showSkill } from '../widgets/skillCell'

type View = typeof import('./handBookInfoPanel.view').default
type Params = PanelParams['handBookInfoPanel']

const ROWS = [
  ['value1', PropertyId.attack],
  ['value2', PropertyId.hp],
  ['value3', PropertyId.defence],
] as const

/** A hero at the highest level, stage and star, whether the player owns it or not. */
export class HandBookInfoPanel extends BasePanel<View, Params> {
  private skillCells: SkillGrid[] = []
  private readonly figure = new FigureSlot({ scale: 0.8, offset: [200, 230], greet: true })

  override initUI(): void {
    const { ui } = this
    this.initFrame('panelBg', 'closeBtn')
    this.skillCells = [ui.skill1, ui.skill2, ui.skill3, ui.skill4].map(place => addSkillCell(place))
    ui.talentBtn.addTouchCallBack(() =>
      this.showPanel(PanelId.talentMainPanel, [dataHub.talentInfo.TYPE_BOOK, this.params[0] ?? 0]),
    )
  }

  override setParams(params?: Params | null): void {
    super.setParams(params)
    const templateId = this.params?.[0]
    if (!templateId) return
    const hero = displayHero({
      templateId,
      level: configHub.heroLevelTeamplateList.getMaxLevelNum(),
      stage: configHub.stageTemplateList.getHeroMaxStage(),
      star: configHub.roleStarUpTemplateList.getMaxStarLv(),
    })
    hero.updateScore()
    this.drawHead(hero)
    this.drawValues(hero)
    this.drawSkills(hero)
    this.figure.show(this.ui.rolePos, figureOf(dataHub.heroInfoList.getHeroItemInfo(templateId) ?? hero))
  }

  private drawHead(hero: HeroItemInfo): void {
    const { ui } = this
    const { talentTemplateList } = configHub
    ui.talentBtn.setVisible(talentTemplateList.hasRoleData(hero.templateId))
    ui.jinsemingzikuang.setVisible(hero.getShowJin())
    ui.nameLabel.setString(`${hero.getName()}+${hero.stage}`)
    ui.nameLabel.setQuaityColor(hero.getQuality(), true, true)
    ui.careerIcon.setCommonSkin(UIConst.getHeroCareerIconByCareer(hero.getCareer()))
    ui.careerLabel.setString(UIConst.getHeroCareerNameByCareer(hero.getCareer()))
    ui.powerLabel.setString(`${text(HeroesText.powerAtTop)}  ${shortNumber(hero.getScore())}`)
  }

  /** The values at this level and stage, ignoring quality and stars. */
  private drawValues(hero: HeroItemInfo): void {
    const { heroPropTeamplateList: rows } = configHub
    const parts = [rows.getTemplateByLevel(hero.getCareer(), hero.level), rows.getTemplateByStage(hero.getCareer(), hero.stage)]
    for (const [label, id] of ROWS) {
      const value = parts.reduce((sum, part) => sum + (part?.property.find(row => row[0] === id)?.[1] ?? 0), 0)
      this.ui[label].setString(shortNumber(value))
    }
  }

  private drawSkills(hero: HeroItemInfo): void {
    for (const [i, cell] of this.skillCells.entries()) {
      const skill = hero.templateInfo?.showSkillList[i]
      cell.setVisible(skill !== undefined)
      if (skill) showSkill(cell, skill, true, hero.getShowJin())
    }
  }
}
