import { publishHubs } from '#hubs'
import { ConfigHub } from '../hubs/configHub'
import type { DataHub } from '../hubs/featureInfos'
import { Managers } from '../hubs/managers'
import type { ManagerHub } from '../hubs/messageSenders'
import { CoreData } from '../hubs/startInfos'
import type { Driver } from './driver'

/** Builds the hubs, each published before the next one is built, and starts the game. */
export class GameStart {
  constructor(driver: Driver) {
    const configHub = new ConfigHub(driver)
    publishHubs({ configHub })
    publishHubs({ dataHub: new CoreData(driver) as DataHub })
    const managerHub = new Managers(driver) as ManagerHub
    publishHubs({ managerHub })
    managerHub.init()
    if (driver.gameConfig.isNoSdkOrTestSdk()) managerHub.tickManager.showRate = driver.screen.showRate
    configHub.init()
    managerHub.moduleControllers.startController.init(driver.loading)
  }
}
