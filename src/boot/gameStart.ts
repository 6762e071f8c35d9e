import { publishHubs } from '../hubs'
import { ConfigHub } from './configHub'
import { DataHub } from './dataHub'
import type { Driver } from './driver'
import { ManagerHub } from './managerHub'

/** Builds the hubs, each published before the next one is built, and starts the game. */
export class GameStart {
  constructor(driver: Driver) {
    const configHub = new ConfigHub(driver)
    publishHubs({ configHub })
    publishHubs({ dataHub: new DataHub(driver) })
    const managerHub = new ManagerHub(driver)
    publishHubs({ managerHub })
    managerHub.init()
    if (driver.gameConfig.isNoSdkOrTestSdk()) managerHub.tickManager.showRate = driver.screen.showRate
    configHub.init()
    managerHub.moduleControllers.startController.init(driver.loading)
  }
}
