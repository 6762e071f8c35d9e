/*
 * Shows the outcome of a break-through: the picture of the step, the figure of the hero, the name
 * that the last step brings, and one animated line with the bonus. setParams does the drawing from
 * the hero and the step index, taking the steps from stepsOf as the other break-through screens
 * do.
 */
import { ResultPanel, ROW_STEP } from '#features/heroes/widgets/resultPanel'
import { FigureSlot } from '#scene/models/figureSlot'
import { rowsIn } from '#ui/kit/listRow'
import { showLines } from '#ui/kit/showLines'
import type { PanelParams } from '#ui/panels/panelClasses'
import { stepsOf } from './talentRules'
import { addStepGlow, showStep } from './talentTuPoArea'

type View = typeof import('./talentTuPoSuccessPanel.view').default
type Params = PanelParams['talentTuPoSuccessPanel']

/** Icon names by step. */
const ICONS = ['shengming', 'fangyu', 'shengming', 'gongji']

interface Change {
  icon: string
  name: string
  oldValue: string
  newValue: string
  isRise: boolean
}

class TalentTuPoUpProItem extends rowsIn<View>('talentTuPoSuccessPanel').upProItem<Change> {
  override resetView(): void {
    const { ui, data } = this
    ui.shengming.setCommonSkin(data.icon)
    ui.nameLabel.setString(data.name)
    ui.oldValueLabel.setString(data.oldValue)
    ui.newValueLabel.setString(data.newValue)
    // Exactly one of the two arrows shows, depending on isRise.
    ui.arrowIcon1.setVisible(data.isRise)
    ui.arrowIcon2.setVisible(!data.isRise)
  }
}

/** Shown after a break-through step. */
export class TalentTuPoSuccessPanel extends ResultPanel<View, Params> {
  private readonly figure = new FigureSlot({ offset: [163, 150], scale: 0.8 })

  override initUI(): void {
    super.initUI()
    addStepGlow(this.ui['middleLayer/maxSkillLayer'])
  }

  override setParams(params?: Params): void {
    super.setParams(params)
    if (!params) return
    const { ui } = this
    const [hero, index] = params
    const steps = stepsOf(hero.templateId)
    // last is the hero's final step, which the tip names whichever step was just made. It exists
    // whenever step does, so one check covers both.
    const [step, last] = [steps[index], steps[steps.length - 1]]
    if (!step) return
    showStep(ui['middleLayer/minSkilLayer'], ui['middleLayer/maxSkillLayer'], step, index)
    ui['middleLayer/talentLabel'].setString(`天赋总${step.activeLevel}级解锁`)
    ui.tipLabel.setString(`达成${last.skillName}后，“${hero.getName()}”天赋会突破成\n<font color=#d45500>“${last.name}”</font>`)
    this.figure.show(ui.role, hero.templateInfo!.figureId)
    const [property] = step.getProperty()
    // The line runs from 0% to the step's own value, not from a former total of the hero. Only the
    // first property is used.
    const change = {
      icon: ICONS[index],
      name: property.getName(),
      oldValue: '0%',
      newValue: property.getValueStr(),
      isRise: true,
    }
    // The view hides propLayer, so it has to be shown for its line to be seen.
    ui.propLayer.show()
    this.playAnim(showLines(ui.propLayer, [change], TalentTuPoUpProItem, ROW_STEP))
  }
}
