import { Driver } from './boot/driver'
import { silentScreen } from './boot/silentScreen'
import { usePlatform } from './core/platform'
import { stage } from './engine'
import { createBrowserServices } from './engine/browser'
import { openScreen } from './engine/view/screen'

const services = await createBrowserServices()
usePlatform(services)
const screen = await openScreen(stage, document.body, services.loader)
screen.run(services.frame)
new Driver(silentScreen()).onStart()
