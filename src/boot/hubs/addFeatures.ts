import { setFields } from '#core/record'
import { dataHub, managerHub } from '#hubs'
import { Infos } from './featureInfos'
import { MessageSenders } from './messageSenders'

/** Completes the hubs with all that the game needs and the log-in view does not. */
export function addFeatures(): void {
  setFields(dataHub, new Infos())
  setFields(managerHub, new MessageSenders())
  managerHub.fonclipManager.loadRes()
}
