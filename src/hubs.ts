import type { ConfigHub } from './boot/hubs/configHub'
import type { DataHub } from './boot/hubs/featureInfos'
import type { ManagerHub } from './boot/hubs/messageSenders'

// The three hubs through which all code reaches configuration, state and services.
// Only types are imported here, so whoever imports a hub pulls in nothing else.
export let configHub: ConfigHub
export let dataHub: DataHub
export let managerHub: ManagerHub

interface Hubs {
  configHub: ConfigHub
  dataHub: DataHub
  managerHub: ManagerHub
}

/** Each hub is published as soon as its constructor has returned. Tests publish small fakes. */
export function publishHubs(hubs: Partial<Hubs>): void {
  if (hubs.configHub) configHub = hubs.configHub
  if (hubs.dataHub) dataHub = hubs.dataHub
  if (hubs.managerHub) managerHub = hubs.managerHub
}
