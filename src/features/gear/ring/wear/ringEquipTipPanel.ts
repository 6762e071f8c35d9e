/*
 * Shows the details of one ring: its head, its random properties, its fixed ones and, for the
 * player's own ring, buttons. setParams finds the template row by the ring's tempId and passes it
 * to draw, or closes the panel if there is none. The buttons depend on the ring's state and on
 * whether a hero wears it.
 */
import { PanelId } from '#config/panels/panelId.table'
import { configHub, dataHub, managerHub } from '#hubs'
import { rowsIn } from '#ui/kit/listRow'
import { showLines } from '#ui/kit/showLines'
import { BasePanel } from '#ui/panels/basePanel'
import type { PanelParams } from '#ui/panels/panelClasses'
import { GearText } from '../../gearText.table'
import { drawItemTipHead, propertyLines, showTipButtons, type TipAction } from '../../widgets/gearTipBlocks'
import { drawRingProperty, drawStone } from '../ringDrawing'
import { ringRowOf } from '../ringRules'
import type { RingTemplateInfo } from '../ringTemplateList'

type View = typeof import('./ringEquipTips.view').default
type Params = PanelParams['ringEquipTipPanel']

/**
 * Equals the height of a propItem2 row, so lines follow each other without a gap or an overlap.
 */
const LINE_STEP = 40

/** Property 0 stands for a random one that is not known yet. */
class RingEquipTipsPropItem extends rowsIn<View>('ringEquipTips').propItem2<
  readonly [propertyId: number, ring: RingTemplateInfo]
> {
  override resetView(): void {
    const { ui } = this
    const [propertyId, { quality, entry_num }] = this.data
    if (propertyId > 0) {
      drawRingProperty(this, propertyId)
      return
    }
    drawStone(ui.icon, quality)
    ui.nameLabel.setStringById(GearText.randomProperties, configHub.itemtemplateList.getQualityName(quality), entry_num)
    ui.nameLabel.setQuaityColor(quality)
    ui.descLabel.setStringById(GearText.shownWhenOwned, entry_num)
  }
}

/** One ring. The player's own has buttons to fuse, refine, replace and take it off. */
export class RingEquipTipPanel extends BasePanel<View, Params> {
  override initUI(): void {
    this.ui.bg.setTouchEnable(true)
  }

  override setParams(params: Params): void {
    super.setParams(params)
    const row = configHub.ringTemplateList.getTemp(params.itemInfo.tempId)
    if (row) this.draw(row)
    else this.closePanel()
  }

  private draw(row: RingTemplateInfo): void {
    const { ui } = this
    const { isSelf, itemInfo: ring, heroInfo } = this.params
    // A ring with no rolled properties gets a zero for each slot: entry_num 3 gives [0, 0, 0] and
    // so three placeholder lines.
    const ids = ring.ringPropertyList.length > 0 ? ring.ringPropertyList : new Array<number>(row.entry_num).fill(0)
    const actions = isSelf ? this.actions() : []
    drawItemTipHead(ui.layer1, ring, GearText.ring, heroInfo)
    for (const node of [ui.randomTitle, ui.randomLayer]) node.setVisible(row.entry_num > 0)
    showLines(
      ui.randomLayer,
      ids.map(id => [id, row] as const),
      RingEquipTipsPropItem,
      LINE_STEP,
    )
    ui['fixedTitle/title'].setStringById(GearText.ringBasics)
    ui.fixedLabel.setString(propertyLines(row.getProperty()))
    // Two buttons go in the first row and the rest in the second. A worn ring without random
    // properties has fuse and replace above, take off below.
    showTipButtons(ui.btnLayer, [actions.slice(0, 2), actions.slice(2)])
  }

  private actions(): TipAction[] {
    const { ringInfo } = dataHub
    const { itemInfo: ring, heroInfo: wearer } = this.params
    const best = ringInfo.getBestRing()
    // Runs the action first and closes this tip afterwards.
    const closingAfter = (act: () => void) => () => {
      act()
      this.closePanel()
    }
    // A row without update_item_id has nothing to fuse into. The button then just floats a
    // message, and the tip stays open.
    const isOver = !ringRowOf(ring).update_item_id
    const fuse = isOver
      ? () => managerHub.tipsManager.showFloatDesc(GearText.ringQualityAtTop)
      : closingAfter(() => this.showPanel(PanelId.ringFusePanel, ring))
    const actions: TipAction[] = [{ button: 1, textId: GearText.fuse, run: fuse, dot: ringInfo.canRingFuse(ring), isOver }]
    // Refining is offered only once the ring has random properties.
    if (ring.ringPropertyList.length > 0)
      actions.push({ button: 2, textId: GearText.refine, run: closingAfter(() => this.showPanel(PanelId.ringRefinePanel, ring)) })
    // Replacing and taking off need a wearer, so an unworn ring stops here.
    if (!wearer) return actions
    // A ring that is not in the wearer's first place is taken to be in the second.
    const replace = () => this.showPanel(PanelId.ringEquipPanel, [wearer.templateId, wearer.ringId1 === ring.id ? 1 : 2])
    // The dot on replace needs a best ring that beats this one. Taking off uses the same message
    // as wearing, with place 0 and no hero.
    return [
      ...actions,
      {
        button: 3,
        textId: GearText.replace,
        run: closingAfter(replace),
        dot: best !== null && ringInfo.isRingBetter(best, ring),
      },
      { button: 4, textId: GearText.takeOff, run: closingAfter(() => managerHub.ringMessageSender.sendRingEquip(ring.id, 0)) },
    ]
  }
}
