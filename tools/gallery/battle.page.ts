import { openBattle } from './battle'
import { openStage } from './openStage'

// A battle as the game shows it, for the eye. `?scene=NAME` picks one of battles.table.ts; `&still` holds the moment
// that the table describes, else the fight goes on.

const settings = new URLSearchParams(location.search)
const still = settings.has('still')

const { frame, screen, services } = await openStage(still)
await openBattle(settings.get('scene') ?? 'forest', still, services, screen)
screen.run(frame)
Object.assign(globalThis, { ready: true })
