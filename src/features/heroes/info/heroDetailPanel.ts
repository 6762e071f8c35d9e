import type { PropertyItem } from '#config/properties/propertyItem'
import { PropertyType } from '#config/properties/propertyType'
import { configHub } from '#hubs'
import { rowsIn } from '#ui/kit/listRow'
import { BasePanel } from '#ui/panels/basePanel'
import type { PanelParams } from '#ui/panels/panelClasses'
import { showHeroCell } from '../widgets/heroCell'

type View = typeof import('./heroDetailPanel.view').default
type Params = PanelParams['heroDetailPanel']

const ROW_HEIGHT = 62
/** Rows of the second list that fit into the view; longer lists scroll. */
const MOST_ROWS = 8

class HeroDetailZuItem extends rowsIn<View>('heroDetailPanel').zuItem<PropertyItem> {
  override resetView(): void {
    this.ui.nameLabel.setString(this.data.getName())
    this.ui.valueLabel.setString(this.data.getValueStr())
    this.ui['{name}'].setVisible(this.index % 4 === 2)
    // Puts a right cell above the stripe of its left neighbour.
    this.setZOrder(this.index % 2)
  }
}

/** All properties of one hero. */
export class HeroDetailPanel extends BasePanel<View, Params> {
  override initUI(): void {
    this.initFrame('popup/bg', 'popup/closeBtn')
  }

  override setParams(params?: Params): void {
    const isBuilt = this.params !== undefined
    super.setParams(params)
    if (isBuilt || !params) return
    const { ui } = this
    const { info: hero } = params
    showHeroCell(ui['popup/cellPos'], hero)
    ui['popup/nameLabel'].setString(hero.getName())
    ui['popup/nameLabel'].setQuaityColor(hero.getNameQuality(), true, true)
    ui['popup/starLabel'].setString(`${hero.getStarCount()}星`)
    ui['popup/stageLabel'].setString(`${hero.getStage()}阶`)

    const basicIds = PropertyType.getGongFangXueIdList()
    const rows = configHub.propertyTemplateList.getInfoList()
    const basic = rows.filter(row => basicIds.includes(row.id))
    const others = rows.filter(row => !basicIds.includes(row.id)).sort((a, b) => a.sortIndex - b.sortIndex)
    const valueOfRow = ({ id }: { id: number }) => hero.getPropertyByType(id)
    this.shrinkBy(Math.max(MOST_ROWS - Math.round(others.length / 2), 0) * ROW_HEIGHT)
    ui['popup/list1'].setRows(basic.map(valueOfRow), HeroDetailZuItem)
    ui['popup/list2'].setRows(others.map(valueOfRow), HeroDetailZuItem)
  }

  private shrinkBy(height: number): void {
    const { ui } = this
    for (const node of [ui['popup/bg'], ui['popup/list2']]) node.setSize(null, node.getSize().y - height)
    ui.popup.doMove(0, height / 2)
  }
}
