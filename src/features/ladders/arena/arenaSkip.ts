import { platform } from '#core/platform'
import { dataHub } from '#hubs'

const key = () => `arenaJumpfight${dataHub.selfPlayerInfo.userId}`

/** Whether the player has chosen to see arena results without the replay. */
export const skipsArenaReplays = (): boolean => platform.storage.get(key()) === 'true'

export const setSkipsArenaReplays = (flag: boolean): void => void platform.storage.set(key(), flag ? 'true' : '')
