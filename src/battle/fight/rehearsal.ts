import { configHub } from '#hubs'
import { Fight } from './fight'
import type { Team } from './fightSetup'

const SIZE = 6
/** A stage and a number of stars with which all skills are open. */
const GROWN = { stage: 20, star: 20 }
/** Game time in which all of them have used their skills. */
const LENGTH = 30_000

function team(from: number): Team {
  const roles = configHub.roleTemplateList.getBagList().slice(from, from + SIZE)
  return {
    members: roles.map((templateId, index) => {
      const properties = configHub.roleTemplateList.getInfo(templateId)!.propertys
      return { templateId, place: index + 1, ...GROWN, properties }
    }),
  }
}

/**
 * A fight that nobody sees, before the player's first one. Code runs several times slower at first, and tables are read when they
 * are first needed: both is over when the player fights.
 */
export class Rehearsal {
  private readonly fight = new Fight({ own: team(0), enemy: team(SIZE), seed: 1, timeLimit: LENGTH })

  /** Fights on for a moment. False when there is nothing left to do. */
  step(): boolean {
    if (this.fight.isOver()) return false
    this.fight.step()
    return true
  }
}
