import { isSystemOpen } from '#config/guide/openRules'
import { ItemStateType as is } from '#config/items/itemStateType'
import type { ItemTemplateInfo } from '#config/items/itemTemplateList'
import { PanelId } from '#config/panels/panelId.table'
import { SharedText } from '#core/text/sharedText.table'
import { hasPiecesFor } from '#features/leader/elf/elfRules'
import { configHub, dataHub, managerHub } from '#hubs'
import type { ItemInfo } from '#state/itemInfo'
import { GearText } from '../gearText.table'
import { gateNeeded, isGateReached, isNewcomerBox } from './bagRules'

/** The caption of the bag's action button; null for an item without an action. */
export function actionTextOf({ template }: ItemInfo): number | null {
  if (template?.can_use) return SharedText.use
  return template?.get_deploy ? GearText.getMore : null
}

/** Runs the action button. `showTip` opens the item's tip in bag mode, from which the item is used. */
export function actOn({ template }: ItemInfo, showTip: () => void): void {
  if (!template) return
  const category = template.category_id
  if (template.deploy_event) {
    if (is.isJingling(category)) openElf(template)
    else managerHub.triggerManager.doTriggerByStr(template.deploy_event)
  } else if (template.can_use) {
    if (is.isHeroFashion(category)) openSkins(template)
    else if (isNewcomerBox(category) && !isGateReached(template)) managerHub.tipsManager.showFloatTip(gateNeeded(template))
    else showTip()
  } else if (template.get_deploy) managerHub.uiManager.showPanel(PanelId.itemGetPathPanel, template.id)
}

function openElf({ id }: ItemTemplateInfo): void {
  if (!isSystemOpen(PanelId.elfMainPanel, true)) return
  const row = configHub.elfTemplateList.getItemInfoItemId(id)
  if (!row) {
    managerHub.log('No elf has this item:', id)
    return
  }
  const elf = dataHub.elfInfo.getItemInfo(row.id)
  if (!elf.getActive() && hasPiecesFor(row, 1)) managerHub.uiManager.showPanel(PanelId.elfActivePanel, [row])
  else {
    dataHub.elfInfo.setSelectElfItemInfo(elf)
    managerHub.uiManager.showPanel(PanelId.elfUpdateStarTabView)
  }
}

function openSkins({ heroSkin: { heroId } }: ItemTemplateInfo): void {
  if (!isSystemOpen(PanelId.heroFashionPanel, true)) return
  const hero = dataHub.heroInfoList.getHeroItemInfo(heroId)
  if (hero) managerHub.uiManager.showPanel(PanelId.heroFashionPanel, hero)
  else managerHub.tipsManager.showFloatDesc(GearText.heroNeeded, configHub.roleTemplateList.getInfo(heroId)?.name ?? '')
}
