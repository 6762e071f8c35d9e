import { PanelId } from '#config/panels/panelId.table'
import type { StoneKind } from '#features/gear/gem/gemRules'
import { configHub, dataHub, managerHub } from '#hubs'

/** Text ids of the places' names, from place 1 on. */
export const PLACE_NAMES = [10001479, 10001480, 10001481, 10001482] as const

export const soulStones: StoneKind = {
  nameText: 10001415,
  propertiesText: 10001398,
  upgradePanel: PanelId.elfEquipUpgradePanel,
  rowOf: stone => configHub.elfEquipTemplateList.getTemp(stone.tempId),
  nextOf: itemId => configHub.elfEquipTemplateList.getNextItemId(itemId),
  canUpgrade: (stone, showTip) => dataHub.elfInfo.canEquipSoulUpgrade(stone, showTip),
  sendUpgrade: stone => managerHub.elfMessageSender.sendElfEquipMerge(stone.id),
  showTip: (stone, hasButtons, isPreview) => managerHub.tipsManager.showElfTip(stone, hasButtons, isPreview),
}
