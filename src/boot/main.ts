import { reportError } from '../core/errorHook'
import { usePlatform } from '../core/platform'
import { stage, startSettings } from '../engine'
import { createBrowserServices } from '../engine/browser'
import { openScreen } from '../engine/view/screen'
import { Driver } from './driver'
import { plainScreen } from './plainScreen'

// The page's own start.

const splash = document.getElementById('splash')!
const services = await createBrowserServices()
usePlatform(services)
stage.report = reportError
const screen = await openScreen(stage, document.getElementById('game')!, services.loader)
screen.run(services.frame)
setTimeout(() => splash.classList.add('done'), startSettings.splash - performance.now())
new Driver(plainScreen()).onStart()
