/*
 * Lists the stars of one pattern and marks how far the player has come. setParams collects the
 * template rows, and each list item compares its own star with the player's level to choose its
 * ground and to decide whether a tap explains what is still locked.
 */
import { drawStars, starsIn } from '#features/heroes/widgets/fiveStars'
import { configHub, dataHub, managerHub } from '#hubs'
import { rowsIn } from '#ui/kit/listRow'
import { BasePanel } from '#ui/panels/basePanel'
import type { PanelParams } from '#ui/panels/panelClasses'
import { GearText } from '../../gearText.table'
import { drawName, drawProperty, drawSign } from '../patternDrawing'
import { NO_LIMIT, patternOf } from '../starPatternRules'
import type { StarPatternTemplateInfo } from '../starPatternTemplateList'

type View = typeof import('./starPatternPerviewPanel.view').default
type Params = PanelParams['starPatternPreviewPanel']

/**
 * Joined with a Ground name and .png to make a skin path, so those names must match the ones the
 * view gives its pictures.
 */
const GROUNDS = 'resources/ui/starPatternPerviewPanel/starPatternPerviewPanel'
const Ground = { passed: 'XCJMdiban01', ahead: 'XCJMdiban02', current: 'XCJMdiban03' }
/**
 * Half of the 132 that the view gives the sign.
 */
const GLOW_CENTRE = 66

class StarPatternPreviewItem extends rowsIn<View>('starPatternPerviewPanel').previewItem<StarPatternTemplateInfo> {
  /**
   * Read from the data hub at each use, so a tap compares with the level of that moment.
   */
  private get level(): number {
    return dataHub.starPatternInfo.getStarPatterLevel(this.data.type)
  }

  override initUI(): void {
    this.addTouchCallBack(() => {
      const { star, type } = this.data
      // Stars the player already has do not react to a tap.
      if (star > this.level)
        managerHub.tipsManager.showFloatDesc(GearText.unlocksAtPatternStars, patternOf(type).getItemInfo().getItemName(), star)
    })
  }

  override resetView(): void {
    const { ui, data: row, level } = this
    // At level 2, star 1 is passed, star 2 is current and star 3 is ahead. At level 0 every star
    // from 1 up is ahead.
    const ground = row.star === level ? Ground.current : row.star < level ? Ground.passed : Ground.ahead
    ui.bg.setSkin(`${GROUNDS}/${ground}.png`)
    drawStars(starsIn(ui.stars), row.star)
    ui.limitLabel.setStringById(row.dress_total >= NO_LIMIT ? GearText.wearersUnlimited : GearText.wearersLimit, row.dress_total)
    // The view has two property boxes. A missing property hides its box, and a third one would not
    // be drawn.
    for (const [i, name] of (['prop1', 'prop2'] as const).entries()) {
      const property = row.getProperty()[i]
      ui[name].setVisible(property !== undefined)
      if (property) drawProperty({ nameLabel: ui[`${name}/nameLabel`], valueLabel: ui[`${name}/valueLabel`] }, property)
    }
    ui.skillLabel.setString(row.getSkillDesc())
  }
}

/** Every star of one pattern. */
export class StarPatternPreviewPanel extends BasePanel<View, Params> {
  override initUI(): void {
    this.initFrame('bg', 'closeBtn')
  }

  override setParams(params: Params): void {
    super.setParams(params)
    const pattern = patternOf(this.params.type)
    // The number of stars follows from the quality on the first star's row, or from quality 0 if
    // that row is missing.
    const length = configHub.conditionTemplateList.getStarPatternMaxLevel(pattern.getTemp(1)?.quality ?? 0)
    // A star without a row becomes an empty array, which flat removes, so the list gets no holes.
    const rows = Array.from({ length }, (_, i) => pattern.getTemp(i + 1) ?? []).flat()
    drawSign(this.ui.icon, pattern.getItemInfo().template, GLOW_CENTRE)
    drawName(this.ui.nameLabel, pattern, true)
    this.ui.itemList.setRows(rows, StarPatternPreviewItem)
  }
}
