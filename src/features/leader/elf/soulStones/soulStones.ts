/*
 * Describes soul stones to the shared gem panels, which get their texts, template rows, upgrade
 * check, messages and tip through this one object.
 */
import { PanelId } from '#config/panels/panelId.table'
import type { StoneKind } from '#features/gear/gem/gemRules'
import { configHub, dataHub, managerHub } from '#hubs'
import { LeaderText } from '../../leaderText.table'

/** Text ids of the places' names, from place 1 on. */
export const PLACE_NAMES = [LeaderText.fireStone, LeaderText.earthStone, LeaderText.windStone, LeaderText.lightStone] as const

/**
 * The hubs are read inside the functions, at the time of a call, so importing this module does not
 * touch them.
 */
export const soulStones: StoneKind = {
  nameText: LeaderText.soulStone,
  propertiesText: LeaderText.soulStoneProperties,
  upgradePanel: PanelId.elfEquipUpgradePanel,
  rowOf: stone => configHub.elfEquipTemplateList.getTemp(stone.tempId),
  nextOf: itemId => configHub.elfEquipTemplateList.getNextItemId(itemId),
  canUpgrade: (stone, showTip) => dataHub.elfInfo.canEquipSoulUpgrade(stone, showTip),
  // Merging names the single stone by its own id, whereas rowOf looks up its template by tempId.
  sendUpgrade: stone => managerHub.elfMessageSender.sendElfEquipMerge(stone.id),
  showTip: (stone, hasButtons, isPreview) => managerHub.tipsManager.showElfTip(stone, hasButtons, isPreview),
}
