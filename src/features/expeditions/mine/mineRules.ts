import { ConditionType } from '#config/defines/conditionType.table'
import { ItemId } from '#config/items/itemId.table'
import { configHub, dataHub } from '#hubs'
import { ExpeditionsText } from '../expeditionsText.table'
import { type MinePerks, MinePrivilege, raisedSickleCap } from './mineBonus'
import type { MineItemInfo } from './mineItemInfo'

/** A text id with its arguments. */
export type Refusal = readonly [textId: number, ...args: unknown[]]

/** The row of a privilege of the mine's card, while the card is held. */
const heldPrivilege = (id: number) =>
  dataHub.wonderActivityInfo.hasPrivilege(configHub.privilegeCardTemplateList.CardType_Mine)
    ? configHub.privilegeTemplateList.getItemInfoById(id)
    : null

export const ownPerks: MinePerks = {
  research: propertyId => dataHub.researchInfo.getBonusByPropId(propertyId),
  privilege: id => Number(heldPrivilege(id)?.data ?? 0),
}

export const sickleCount = (): number => dataHub.itemInfoList.getItemCount(ItemId.LIAN_DAO_ID)

/** The settings of the mine by name. `refill`: seconds from one sickle to the next. */
export function mineSettings() {
  const { conditionTemplateList: settings } = configHub
  const [refill, , , mostSickles] = settings.getValueList(ConditionType.MINE_ITEM_DATA)
  const [autoDigDays, autoDigCost] = settings.getValueList(ConditionType.MINE_AUTO_DATA)
  return { refill, mostSickles, autoDigDays, autoDigCost }
}

export const sickleCap = (): number => raisedSickleCap(mineSettings().mostSickles, ownPerks)

/** Why a tool can't act on a cell: the sickle needs a cell that is not dug, bomb and cart need a dug one. */
export function cellRefusal(tool: number, cell: MineItemInfo | undefined): Refusal | null {
  const { DAO_Type, BOON_Type } = dataHub.mineInfo
  if (!cell?.isLight) return [ExpeditionsText.cellDark]
  if (cell.stateId === 0) return tool === DAO_Type ? [ExpeditionsText.cellCleared] : null
  return tool === DAO_Type ? null : [tool === BOON_Type ? ExpeditionsText.potionNeedsFreeCell : ExpeditionsText.rowBlocked]
}

export function stockRefusal(tool: number): Refusal | null {
  const { DAO_Type, BOON_Type, CAR_Type } = dataHub.mineInfo
  const needs: Record<number, readonly [itemId: number, textId: number]> = {
    [DAO_Type]: [ItemId.LIAN_DAO_ID, ExpeditionsText.sicklesLacking],
    [BOON_Type]: [ItemId.CLEAR_CRASS_DRUG, ExpeditionsText.potionsLacking],
    [CAR_Type]: [ItemId.CLEAR_CRASS_CAR, ExpeditionsText.cartsLacking],
  }
  const need = needs[tool]
  return need && dataHub.itemInfoList.getItemCount(need[0]) < 1 ? [need[1]] : null
}

export const autoDigCost = (): number => mineSettings().autoDigCost

export function autoDigRefusal(): Refusal | null {
  const { autoDigDays, autoDigCost: cost } = mineSettings()
  if (!heldPrivilege(MinePrivilege.autoDig)) return [ExpeditionsText.autoDigNeedsCard, autoDigDays]
  return sickleCount() < cost ? [ExpeditionsText.autoDigNeedsSickles, cost] : null
}
