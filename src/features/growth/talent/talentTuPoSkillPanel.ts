/*
 * Fills the break-through dialog from its parameters. Each step gets a table row with its name,
 * condition and bonus, and the selected step is also drawn at the top. The text at the bottom is
 * built from the last step and the hero's present name.
 */
import { text } from '#core/text/yuyanbaoManager'
import { configHub, dataHub } from '#hubs'
import { BasePanel } from '#ui/panels/basePanel'
import type { PanelParams } from '#ui/panels/panelClasses'
import { GrowthText } from '../growthText.table'
import { stepsOf } from './talentRules'
import { addStepGlow, showStep } from './talentTuPoArea'

type View = typeof import('./talentSkillTuPoPanel.view').default
type Params = PanelParams['talentTuPoSkillPanel']

const ROWS = [1, 2, 3, 4] as const
const SELECTION = { y: 418, step: 47 }
const COLORS = { open: '#46a75d', closed: '#979797' }

/** The break-through steps of a hero, one of which is selected. */
export class TalentTuPoSkillPanel extends BasePanel<View, Params> {
  override initUI(): void {
    this.initFrame('bg', 'closeBtn')
    // Done here and not in setParams, where a second run would add a second glow.
    addStepGlow(this.ui.maxSkillLayer)
  }

  override setParams(params?: Params): void {
    super.setParams(params)
    if (!params) return
    const { ui } = this
    const [hero, selected, totalLevel, roleId, showType] = params
    const steps = stepsOf(roleId)
    for (const [index, step] of steps.entries()) {
      const row = ROWS[index]
      // Without a hero the total level decides, except in the book, where each step is open. A
      // step whose level is reached counts as open even before the hero has made it.
      const isOpen =
        showType === dataHub.talentInfo.TYPE_BOOK || (hero?.talentTuPoId ?? 0) >= step.id || totalLevel >= step.activeLevel
      const condition = isOpen ? '' : text(GrowthText.opensAtTalentTotal, step.activeLevel)
      // Only the first property is shown, so a step needs at least one.
      const [property] = step.getProperty()
      ui[`skillName${row}`].setString(step.skillName)
      ui[`openLvLabel${row}`].setString(condition)
      ui[`propName${row}`].setString(property.getName())
      ui[`propValue${row}`].setString(`+${property.getValueStr()}`)
      for (const label of [ui[`propName${row}`], ui[`propValue${row}`]]) label.setColor(isOpen ? COLORS.open : COLORS.closed)
      if (index !== selected) continue
      ui.jiesuoLabel.setString(condition)
      ui.nameLabel.setString(step.skillName)
      showStep(ui.minSkilLayer, ui.maxSkillLayer, step, index)
    }
    const last = steps.at(-1)
    if (last)
      ui.tipsLabel.setStringById(
        GrowthText.breakthroughEffect,
        last.skillName,
        configHub.roleTemplateList.getInfo(roleId)?.name,
        last.name,
      )
    // Index 2 puts the frame at 418 + 2 * 47 = 512.
    ui.selectImg.setPosition(null, SELECTION.y + SELECTION.step * selected)
  }
}
