import { PanelId } from '#config/panels/panelId.table'
import { configHub } from '#hubs'
import { ItemInfo } from '#state/itemInfo'
import { addItem } from '#ui/cells/showItem'
import { rowsIn } from '#ui/kit/listRow'
import { BasePanel } from '#ui/panels/basePanel'
import { TextTabHost } from '#ui/tabs/textTabHost'
import { ShopsText } from '../../shopsText.table'

type View = typeof import('./eggHouseGailvTab.view').default
type Groups = readonly (readonly number[])[]

/** Text ids by quality. */
const GROUP_TITLES: Readonly<Record<number, number>> = {
  5: ShopsText.legendaryOdds,
  4: ShopsText.epicOdds,
  3: ShopsText.rareOdds,
  2: ShopsText.fineOdds,
}
const COLUMNS = 4
const CELL_SCALE = 0.8
const Height = { head: 56, cellLine: 127, textLine: 38, foot: 10, gap: 10, nest: 270 } as const

/** Rates are stored in hundredths of a percent. */
const percent = (rate: number) => rate / 100

/** A prize group has one rate and its items; a rate list has pairs of item and rate. */
interface Odds {
  kind: 'group' | 'rates'
  numbers: readonly number[]
}

const heightOf = ({ kind, numbers }: Odds): number =>
  Height.head +
  Height.foot +
  (kind === 'group' ? Math.ceil((numbers.length - 1) / COLUMNS) * Height.cellLine : (numbers.length / 2) * Height.textLine)

class EggHouseGailvItem extends rowsIn<View>('eggHouseGailvTab').item<Odds> {
  override resetView(): void {
    const { ui, data } = this
    const height = heightOf(data)
    for (const node of [this, ui.bg]) node.setSize(null, height)
    for (const node of [ui.cellLayer, ui.descLabel]) node.setSize(null, height - Height.head)
    ui.descLabel.setVisible(data.kind === 'rates')
    ui.nest.setVisible(data.kind === 'rates' && height >= Height.nest)
    if (data.kind === 'group') this.drawGroup(data.numbers)
    else this.drawRates(data.numbers)
  }

  private drawGroup([rate, ...itemIds]: readonly number[]): void {
    const items = itemIds.map(id => ItemInfo.of(id))
    const title = GROUP_TITLES[items[1]?.getQuality()]
    if (title) this.ui.titleLabel.setStringById(title, percent(rate))
    // The cells are not in a list, which would catch the drags that scroll the tab.
    for (const [i, item] of items.entries()) {
      const [x, y] = [i % COLUMNS, Math.floor(i / COLUMNS)]
      addItem(this.ui.cellLayer, item, CELL_SCALE, x * Height.cellLine, y * Height.cellLine)
    }
  }

  private drawRates(pairs: readonly number[]): void {
    let lines = ''
    for (let i = 0; i + 1 < pairs.length; i += 2)
      lines += `${configHub.itemtemplateList.getTemp(pairs[i])?.name ?? ''}:${percent(pairs[i + 1])}%<br/>`
    this.ui.titleLabel.setStringById(ShopsText.otherOdds)
    this.ui.descLabel.setString(lines)
  }
}

/** The odds of the gold egg. */
export class EggHouseGailvTab extends BasePanel<View> {
  protected get gaivItemList(): Groups {
    return configHub.conditionTemplateList.getGoldEggItemGaiLv()
  }

  protected get gaivStrList(): Groups {
    return configHub.conditionTemplateList.getGoldEggDesGaiLv()
  }

  override initUI(): void {
    const { oddsList } = this.ui
    const rows: Odds[] = [
      ...this.gaivItemList.map(numbers => ({ kind: 'group' as const, numbers })),
      ...this.gaivStrList.map(numbers => ({ kind: 'rates' as const, numbers })),
    ]
    let y = 0
    for (const odds of rows) {
      const row = new EggHouseGailvItem(odds)
      oddsList.getItemNode().addNode(row)
      row.setPosition(0, y)
      y += heightOf(odds) + Height.gap
    }
    oddsList.setScrollType('vertical')
    oddsList.setContentViewSize(undefined, y - Height.gap)
    this.setMouseThrough(true)
  }
}

/** The odds of the silver egg. */
export class EggHouseGailvTab2 extends EggHouseGailvTab {
  protected override get gaivItemList(): Groups {
    return configHub.conditionTemplateList.getSilverEggItemGaiLv()
  }

  protected override get gaivStrList(): Groups {
    return configHub.conditionTemplateList.getSilverEggDesGaiLv()
  }
}

export class EggHouseGailvBasePanel extends TextTabHost<typeof import('./eggHouseGailvBasePanel.view').default> {
  protected readonly frame = ['panelBg', 'closeBtn'] as const
  protected readonly labels: Readonly<Record<number, string>> = {
    [PanelId.eggHouseGailvTab2]: '普通',
    [PanelId.eggHouseGailvTab1]: '高级',
  }

  override setCurPanelId(panelId: number, params?: unknown): void {
    super.setCurPanelId(panelId, params)
    this.ui.titleLabel.setString(`${this.labels[panelId]}彩蛋`)
  }
}
