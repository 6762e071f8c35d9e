import { stage } from '../../src/engine'
import { createBrowserServices } from '../../src/engine/browser'
import { openScreen } from '../../src/engine/view/screen'
import { openBattle } from './battle'

// A battle as the game shows it, for the eye. `?scene=NAME` picks one of battles.table.ts; `&still` holds the moment
// that the table describes, else the fight goes on.

const settings = new URLSearchParams(location.search)
const still = settings.has('still')

const services = await createBrowserServices()
const { frame, loader } = services
if (still) frame.scale = 0
const screen = await openScreen(stage, document.body, loader)
await openBattle(settings.get('scene') ?? 'forest', still, services, screen)
screen.run(frame)
Object.assign(globalThis, { ready: true })
