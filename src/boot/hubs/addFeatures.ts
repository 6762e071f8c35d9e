import { dataHub, managerHub } from '#hubs'
import { Infos } from './featureInfos'
import { MessageSenders } from './messageSenders'

/** Completes the hubs with all that the game needs and the log-in view does not. */
export function addFeatures(): void {
  Object.assign(dataHub, new Infos())
  Object.assign(managerHub, new MessageSenders())
  managerHub.fonclipManager.loadRes()
}
