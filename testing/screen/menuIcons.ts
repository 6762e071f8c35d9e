import type { ScreenClient } from '../screenClient'

/** The icon groups of the main screen with offers and activities. */
const [OFFERS, RACES] = ['iconGroup2', 'top/iconGroup6']

/** Taps an activity's icon on the main screen, and unfolds its group first if needed. */
export async function tapIcon(client: ScreenClient, iconId: number): Promise<void> {
  const [offer, race] = [OFFERS, RACES].map(group => `${group}/icon${iconId}`)
  if (client.isShown(race)) return client.tap(race)
  if (!client.isShown(offer)) await client.tap(`${OFFERS}/ZDJMTBYDshensuo`)
  await client.tap(offer)
}

/** Opens the first tab of the friends' window from the main screen. */
export async function enterFriends(client: ScreenClient): Promise<void> {
  await client.closeAll()
  if (!client.isShown('fightPanel:iconGroup1/icon5')) await client.tap('fightPanel:iconGroup1/ZDJMTBYDshensuo')
  await client.tap('fightPanel:iconGroup1/icon5')
  await client.shown('friendTabView')
}
