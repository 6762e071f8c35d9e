import type { ConfigHub } from './boot/hubs/configHub'
import type { Constants } from './boot/hubs/constants'
import type { DataHub } from './boot/hubs/featureInfos'
import type { ManagerHub } from './boot/hubs/messageSenders'

/** Tables and settings. Constants are imported. */
type Configuration = Omit<ConfigHub, keyof Constants>

// The three hubs through which all code reaches configuration, state and services. Only types are imported here, so that an
// import of a hub loads nothing else.
export let configHub: Configuration
export let dataHub: DataHub
export let managerHub: ManagerHub

interface Hubs {
  configHub: Configuration
  dataHub: DataHub
  managerHub: ManagerHub
}

/** Each hub is published as soon as its constructor has returned. Tests publish small fakes. */
export function publishHubs(hubs: Partial<Hubs>): void {
  if (hubs.configHub) configHub = hubs.configHub
  if (hubs.dataHub) dataHub = hubs.dataHub
  if (hubs.managerHub) managerHub = hubs.managerHub
}
