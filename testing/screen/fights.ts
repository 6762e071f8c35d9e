import type { PanelName } from '#boot/dev/nodePaths'
import type { ScreenClient } from '../screenClient'

/** Skips the replay that is about to play, and waits for its result screen. */
export async function skipReplay(client: ScreenClient, result: PanelName): Promise<void> {
  await client.tap('videoFightPanel:btnLayer/tiaoguo')
  await client.shown(result)
}
