import type { ScreenClient } from '../screenClient'

/** The icon groups of the main screen that hold offers and activities. */
const [OFFERS, RACES] = ['iconGroup2', 'top/iconGroup6']

/** Taps an activity's icon on the main screen; the offers are unfolded first where they hide it. */
export async function tapIcon(client: ScreenClient, iconId: number): Promise<void> {
  const [offer, race] = [OFFERS, RACES].map(group => `${group}/icon${iconId}`)
  if (client.isShown(race)) return client.tap(race)
  if (!client.isShown(offer)) await client.tap(`${OFFERS}/ZDJMTBYDshensuo`)
  await client.tap(offer)
}

/** From the main screen to the first tab of the friends' window. */
export async function enterFriends(client: ScreenClient): Promise<void> {
  await client.closeAll()
  if (!client.isShown('fightPanel:iconGroup1/icon5')) await client.tap('fightPanel:iconGroup1/ZDJMTBYDshensuo')
  await client.tap('fightPanel:iconGroup1/icon5')
  await client.shown('friendTabView')
}
