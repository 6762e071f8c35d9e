import { PropertyId } from '#config/properties/propertyId.table'
import type { PropertyItem } from '#config/properties/propertyItem'
import { PropertyType } from '#config/properties/propertyType'
import { drawStars, litStarsOf, starsIn } from '#features/heroes/widgets/fiveStars'
import type { EffectObj2D } from '#ui/effects/effectObj2D'
import { rowsIn } from '#ui/kit/listRow'
import { showLines } from '#ui/kit/showLines'
import { BasePanel } from '#ui/panels/basePanel'
import type { PanelParams } from '#ui/panels/panelClasses'
import { drawSign } from '../patternDrawing'
import { patternOf } from '../starPatternRules'

type View = typeof import('./starPatternActiviePanel.view').default
type Params = PanelParams['starPatternUpgradeSuccessPanel']

const LINE_STEP = 58
const DROP = { scale: 2, ms: 500 }
const BURST = { effect: 500028, highEffect: 500029, highAbove: 20, x: 18, y: 15 }
const ICONS: Readonly<Record<number, string>> = {
  [PropertyId.attack]: 'gongji',
  [PropertyId.hp]: 'shengming',
  [PropertyId.defence]: 'fangyu',
}

class StarPatternActivePropItem extends rowsIn<View>('starPatternActiviePanel').propItem<readonly [PropertyItem, PropertyItem]> {
  override resetView(): void {
    const { ui } = this
    const [before, now] = this.data
    if (ICONS[now.id]) ui.icon.setCommonSkin(ICONS[now.id])
    ui.nameLabel.setString(now.getName())
    ui.oldLabel.setString(before.getValueStr())
    ui.newLabel.setString(now.getValueStr())
    ui.upArrow.setVisible(before.getValue() < now.getValue())
  }
}

/** The star that a pattern has just gained. */
export class StarPatternUpgradeSuccessPanel extends BasePanel<View, Params> {
  private burst: EffectObj2D | null = null

  override setParams(params: Params): void {
    super.setParams(params)
    this.setMouseThrough(true)
    const { ui } = this
    const pattern = patternOf(this.params[0])
    const { starLevel } = pattern
    const row = pattern.getTemp()
    if (!row) return
    const before = pattern.getTemp(starLevel - 1)?.getProperty() ?? []
    const oldOf = (id: number) => before.find(property => property.id === id) ?? PropertyType.createPropertyItem(id, 0)
    const changes = row.getProperty().map(now => [oldOf(now.id), now] as const)
    drawSign(ui.icon, pattern.getItemInfo().template)
    ui.title1.setVisible(starLevel === 1)
    ui.title2.setVisible(starLevel > 1)
    this.dropStar(starLevel)
    showLines(ui.props, changes, StarPatternActivePropItem, LINE_STEP)
    ui.skillLabel.setString(row.getSkillDesc())
  }

  private dropStar(level: number): void {
    const stars = starsIn(this.ui.stars)
    const newest = stars[litStarsOf(level) - 1]
    drawStars(stars, level)
    newest.setAnchor(0.5, 0.5)
    newest.playScaleAnim(DROP.scale, 1, DROP.ms)
    this.burst?.dispose()
    this.burst = newest.spawnEffect(level > BURST.highAbove ? BURST.highEffect : BURST.effect, BURST.x, BURST.y)
  }
}
