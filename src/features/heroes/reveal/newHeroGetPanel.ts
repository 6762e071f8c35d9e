import { EventType } from '#config/eventType.table'
import { GuideStep } from '#config/guide/guideStep.table'
import type { RoleTemplateInfo } from '#config/heroes/roleTemplateList'
import { PanelId } from '#config/panels/panelId.table'
import { UIConst } from '#config/panels/uiConst'
import { PropertyId } from '#config/properties/propertyId.table'
import { shortNumber } from '#core/text/sharedTexts'
import { dataHub, managerHub } from '#hubs'
import type { TUINode } from '#ui/kit/tuiNode'
import type { PanelParams } from '#ui/panels/panelClasses'
import { RevealPanel } from './revealPanel'

type Params = PanelParams['newHeroGetPanel']

const PROPERTIES = [PropertyId.attack, PropertyId.hp, PropertyId.defence]
const GUIDE_STEPS: readonly unknown[] = [GuideStep.New_Hero_Close, GuideStep.New_Hero_Close2, GuideStep.New_Hero_Close3]

/** Shows a hero that the player has just got. */
export class NewHeroGetPanel extends RevealPanel<Params> {
  private _heroTempInfo: RoleTemplateInfo | null = null

  override initEvent(): void {
    this.listen(dataHub.heroInfoList, EventType.HeroList_Update, this.updateHeroInfoView)
  }

  override setParams(params?: Params | null): void {
    super.setParams(params)
    this._heroTempInfo = this.params?.heroTempInfo.templateInfo ?? null
    this.updateHeroInfoView()
    this.begin(this._heroTempInfo?.quality ?? 0, this._heroTempInfo?.figureId ?? 0)
  }

  /** If the hero was made from fragments, its record arrives after the screen has opened. */
  private updateHeroInfoView(): void {
    const { ui, _heroTempInfo: role } = this
    if (!role) return
    ui.nameLabel.setString(role.name)
    ui['careerLayer/careerIcon'].setCommonSkin(UIConst.getHeroCareerIconByCareer(role.career))
    ui['careerLayer/careerLabel'].setString(UIConst.getHeroCareerNameByCareer(role.career))
    const hero = dataHub.heroInfoList.getHeroItemInfo(role.id)
    if (!hero) return
    for (const [i, id] of PROPERTIES.entries()) {
      const property = hero.getPropertyByType(id)
      this.showProperty(i, property.getName(), shortNumber(property.getTrueValue()))
    }
  }

  override getGuideNode(): TUINode | null {
    if (!GUIDE_STEPS.includes(managerHub.newlyGuideManager.getGuideTemp()?.id)) return null
    managerHub.uiManager.closePanel(PanelId.getItemPanel)
    return this.ui.sureBtn.getIsShow() ? this.ui.sureBtn : null
  }

  override dispose(): void {
    const hasShownHero = this._heroTempInfo !== null
    this._heroTempInfo = null
    super.dispose()
    // The flag must be cleared first: the event shows the next items, and one of them may set the flag again.
    dataHub.isStopGetItemPlay = false
    if (hasShownHero) managerHub.gameDispatcher.event(EventType.Close_NewHeroPanel)
  }
}
