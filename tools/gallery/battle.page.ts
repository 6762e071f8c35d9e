import { openBattle } from './battle'
import { openStage } from './openStage'

// A battle as in the game, for a visual check. `?scene=NAME` selects one of battles.table.ts; `&still` stops at the moment
// described in the table, otherwise the fight continues.

const settings = new URLSearchParams(location.search)
const still = settings.has('still')

const { frame, screen, services } = await openStage(still)
await openBattle(settings.get('scene') ?? 'forest', still, services, screen)
screen.run(frame)
Object.assign(globalThis, { ready: true })
