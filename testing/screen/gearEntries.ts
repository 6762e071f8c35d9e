import { PanelId } from '#config/panels/panelId.table'
import { text } from '#core/text/yuyanbaoManager'
import { itemsOfTab, openTabs } from '#features/gear/bag/bagRules'
import { IconId } from '#features/home/icons/iconId.table'
import { dataHub, managerHub } from '#hubs'
import type { TUIList } from '#ui/kit/tuiList'
import type { ScreenClient } from '../screenClient'

// Taps from the main screen to the gear screens.

/** Opens the equipment main view with this hero of the line-up, or with the first one. */
export async function enterEquipment(client: ScreenClient, heroId?: number): Promise<void> {
  await client.tap('mainMenu:down/icon4')
  await client.shown('equipMainPanel')
  if (heroId) await client.tap(`equipMainPanel:heroList/#${dataHub.heroInfoList.getBattleHeroIds().indexOf(heroId)}`)
}

export async function enterBag(client: ScreenClient): Promise<void> {
  await client.tap('fightPanel:iconGroup1/ZDJMTBYDshensuo')
  await client.until(() => client.node('fightPanel:iconGroup1/ZDJMTBYDsuo').rotation === 45)
  await client.tap(`fightPanel:iconGroup1/icon${IconId.bag}`)
  await client.shown('bagPanel')
}

/** Opens the bag, scrolls to an item on its tab and selects it. */
export async function findInBag(client: ScreenClient, itemId: number): Promise<void> {
  const item = dataHub.itemInfoList.getItemInfoByTempId(itemId)!
  const tab = openTabs().find(({ bagType }) => bagType === item.bagType)!
  await enterBag(client)
  await client.tap(`bagPanel:btnList/~${text(tab.textId)}`)
  const list = managerHub.uiManager.getPanel(PanelId.bagPanel)!.findChild('listview') as TUIList
  list.setSelectIndex(itemsOfTab(tab).indexOf(item))
  await client.tap(`bagPanel:listview/~${item.getItemName()}/cell`)
}

/** Opens a tab of the hero screen for a hero in the line-up. */
export async function enterHeroTab(client: ScreenClient, heroId: number, caption: string): Promise<void> {
  await client.tap('mainMenu:down/icon3')
  await client.tap(`heroList/~${dataHub.heroInfoList.getHeroItemInfo(heroId)!.getName()}/infoLayer/touchArea`)
  await client.tap(`heroInfoBasePanel:btnList/=${caption}`)
}

export async function enterArtifactBook(client: ScreenClient): Promise<void> {
  await client.tap('mainMenu:down/icon3')
  await client.tap('heroMainPanel:=图鉴')
  await client.tap('heroHandBookBasePanel:=神器')
  await client.shown('artifactHandBoxPanel')
  await client.run()
}

/** Opens the collection of star patterns, or the draw beside it. */
export async function enterStarPatterns(client: ScreenClient, tab: 'collection' | 'draw' = 'collection'): Promise<void> {
  await client.tap(`fightPanel:iconGroup0/icon${IconId.starPattern}`)
  await client.shown('starPatternTabView')
  if (tab === 'draw') await client.tap('starPatternBasePanel:tabBar/tabBtn/#0')
  await client.run()
}
