import { PanelId } from '#config/panels/panelId.table'
import { shortNumber } from '#core/text/sharedTexts'
import { RevealPanel } from '#features/heroes/reveal/revealPanel'
import { dataHub } from '#hubs'
import type { SkillGrid } from '#ui/cells/skillGrid'
import type { PanelParams } from '#ui/panels/panelClasses'
import { addElfSkillCell, showElfSkill } from '../elfDrawing'
import { levelProperties, recordOf } from '../elfRules'
import type { ElfTemplateInfo } from '../elfTemplateList'

type Params = PanelParams['elfNewGetPanel']

const SKILL = { x: 530, y: 480, scale: 0.75 }

/** Shows the elf that was just activated, and then opens its level tab. */
export class ElfNewGetPanel extends RevealPanel<Params> {
  private skill!: SkillGrid

  override initUI(): void {
    super.initUI()
    this.ui.biao.setSkin(this.getUrlFromPanelAltas('biaojingling'))
    this.skill = addElfSkillCell(this.ui.base)
    this.skill.setScale(SKILL.scale, SKILL.scale)
    this.skill.setPosition(SKILL.x, SKILL.y)
  }

  override setParams(params?: Params): void {
    super.setParams(params)
    if (!params) return
    this.updateHeroInfoView(params.template)
    this.begin(params.template.quality, params.template.figureId)
  }

  private updateHeroInfoView(elf: ElfTemplateInfo): void {
    this.ui.nameLabel.setString(elf.name)
    showElfSkill(this.skill, elf)
    for (const [i, property] of levelProperties(1).slice(0, 3).entries())
      this.showProperty(i, property.getName(), shortNumber(property.getTrueValue()))
  }

  /** Hides the career, which elves don't have. */
  protected override isShowAllUI(isShown: boolean): void {
    super.isShowAllUI(isShown)
    this.ui.careerLayer.hide()
  }

  protected override careerTweenEnd(): void {
    this.propToTween()
  }

  /** Opens the level tab only when the player closes the panel, not when a log-out or a jump link closes all panels. */
  override closePanel(): void {
    dataHub.elfInfo.setSelectElfItemInfo(recordOf(this.params.template))
    this.showPanel(PanelId.elfLevelTabView)
    super.closePanel()
  }
}
