import { ItemId } from '#config/items/itemId.table'
import { PreloadType } from '#core/loading/loaderManager'
import { platform } from '#core/platform'
import { stage } from '#engine'
import { openWorld } from '#engine/3d/index'
import { FightRise } from '#features/home/main/fightRise'
import { configHub, dataHub, managerHub } from '#hubs'
import { BattleScenes } from '#scene/battleScenes'
import { connectWorld } from '#scene/connectWorld'
import * as cells from '#ui/cells/index'

/** What nearly every panel shows: with these cells at hand, and the pictures in them, a panel is complete at once. */
const prefabs = ['itemGrid', 'heroGrid', 'equipGrid', 'skillGrid', 'moneyItem', 'headItem']

/** Completes the screen with what comes after the log-in view. */
export async function addGameScreen(): Promise<void> {
  // Battles and figures in panels.
  const world = openWorld(stage.screen, platform.frame, platform.loader)
  connectWorld()
  managerHub.tCreator.cells = cells
  dataHub.selfPlayerInfo.createFightNum = (base, added) => new FightRise(base, added)
  const { loaderManager, pathManager } = managerHub
  // Most items have their pictures in the same sheet as money.
  const sheet = configHub.itemtemplateList.getTemp(ItemId.MONEY_ITEMID_GOLD)?.sheet_pic
  if (sheet) loaderManager.preLoad(pathManager.getAtlasUrl(sheet), PreloadType.spriteSheet)
  for (const name of prefabs) loaderManager.preLoad(`resources/ui/item/item_${name}.lh`, PreloadType.prefab)
  await world
}

export const createScenes = (): BattleScenes => new BattleScenes()
