import { configHub } from '#hubs'
import type { PanelParams } from '#ui/panels/panelClasses'
import { SkillTips } from '#ui/tips/skillTips'

/** A skill of the leader. All skills except the first need food, which the tip names. */
export class GourmetSupplySkillTips extends SkillTips {
  override setParams(params?: PanelParams['gourmetSupplySkillTips' | 'skillTips'] | null): void {
    if (!params) return
    const [skillId, actType, isAction, index] = params as PanelParams['gourmetSupplySkillTips']
    super.setParams([1, skillId, actType, isAction, 0])
    const [, needsFood] = configHub.gourmetSupplyTemplateList.getSkillDes(skillId)
    const label = this.ui['infoLayer/label2']
    label.setVisible(index > 0 && needsFood !== undefined)
    if (needsFood !== undefined) label.setStringById(needsFood)
    this.fit()
  }
}
