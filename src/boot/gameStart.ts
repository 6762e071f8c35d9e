/*
 * Starts the client entirely from a constructor. Each hub goes through publishHubs as soon as it
 * exists, so code run by a later constructor or init can read it.
 */
import { publishHubs } from '../hubs'
import { ConfigHub } from './configHub'
import { CoreData } from './coreData'
import type { DataHub } from './dataHub'
import type { Driver } from './driver'
import type { ManagerHub } from './managerHub'
import { Managers } from './managers'

/** Builds the hubs, each published before the next one is built, and starts the game. */
export class GameStart {
  constructor(driver: Driver) {
    const configHub = new ConfigHub(driver)
    publishHubs({ configHub })
    publishHubs({ dataHub: new CoreData(driver) as DataHub })
    const managerHub = new Managers(driver) as ManagerHub
    publishHubs({ managerHub })
    // Both init calls wait until all three hubs are published.
    managerHub.init()
    if (driver.gameConfig.isNoSdkOrTestSdk()) managerHub.tickManager.showRate = driver.screen.showRate
    configHub.init()
    managerHub.moduleControllers.startController.init(driver.loading)
  }
}
