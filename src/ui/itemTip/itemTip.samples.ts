/*
 * Lists sample openings of the item tips, one entry per panel. Each entry searches the item table
 * for an item whose tip class is the wanted panel, then either passes a loose item as the
 * parameter or gives the item first and opens the tip on the record in the bag.
 */
import type { PanelName } from '#boot/dev/nodePaths'
import type { AnySample } from '#boot/dev/sample'
import { PanelId } from '#config/panels/panelId.table'
import { setFields } from '#core/record'
import { configHub, dataHub, managerHub } from '#hubs'
import { ItemInfo } from '#state/itemInfo'
import { itemTipClass } from '../tips/itemTipClass'

const COUNT = 12
const classOf = (panel: PanelName) => configHub.panelInfoList.getPanelInfo(PanelId[panel])!.panelClass

/** The first item whose tip is that panel. */
function itemFor(panel: PanelName, isBag: boolean): number {
  // The class depends on the bag type and the isBag option as well as on the item, so both are set
  // alike.
  const tipOf = (id: number) => itemTipClass(setFields(ItemInfo.of(id, COUNT), { bagType: isBag ? 1 : 0 }), { isBag })
  const template = configHub.itemtemplateList.getAll().find(({ id }) => tipOf(id) === classOf(panel))
  if (!template) throw new Error(`no item has the tip ${panel}`)
  return template.id
}

/**
 * The other panel named by like lends its item, as itemTip does for itemPreViewTip.
 */
const lookedAt = (panel: PanelName, like = panel): AnySample => ({
  panel,
  params: () => ItemInfo.of(itemFor(like, false), COUNT),
})

const fromBag = (panel: PanelName): AnySample => ({
  panel,
  // The item has to be given first, because open looks up its record by template id.
  prepare: hand => hand.command('give', { item: itemFor(panel, true), count: COUNT }),
  open: () =>
    managerHub.tipsManager.showItemTipCls(dataHub.itemInfoList.getItemInfoByTempId(itemFor(panel, true))!, classOf(panel)),
})

export default [
  lookedAt('itemTip'),
  lookedAt('itemPreViewTip', 'itemTip'),
  lookedAt('itemBatchPreviewTip'),
  lookedAt('itemYuLanTip'),
  fromBag('itemUseTip'),
  fromBag('itemUseYuLanTip'),
  fromBag('itemBatchUseTip'),
  fromBag('itemBatchPreviewUseTip'),
] satisfies AnySample[]
