import { askServer } from '#engine/browser/sidePages'
import { dataHub } from '#hubs'

/** Has the stand-in server do something to the player who is logged in; see `commands` of its features. */
export function devCommand(name: string, args: object = {}): Promise<unknown> {
  const { userName, serverId } = dataHub.startInfo
  return askServer(`/dev/${name}?${new URLSearchParams({ account: userName, server: `${serverId}` })}`, args)
}
