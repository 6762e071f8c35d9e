import type { RoleInfo } from '../fighter/roleInfo'
import { FighterAreas } from './fighterAreas'
import { type Fighters, isSelectableBy } from './fighterPicks'

export const canSelect = (chooser: RoleInfo, fighter: RoleInfo) =>
  isSelectableBy(fighter, chooser) && chooser.buffInfo.checkIsCanSelectByState(fighter)

function candidates(list: Fighters, excludedId: number, skipSummons: boolean, chooser: RoleInfo | null): RoleInfo[] {
  const result: RoleInfo[] = []
  for (const fighter of list) {
    if (fighter.getIsDead() || fighter.isElf || fighter.objId === excludedId) continue
    if (!(skipSummons && fighter.isCallMonster) && (!chooser || canSelect(chooser, fighter))) result.push(fighter)
  }
  return result
}

function countAlive(list: Fighters, excluded: RoleInfo | null, countPhoenixDead: boolean, templateId: number): number {
  let count = 0
  for (const fighter of list) {
    if (fighter === excluded || fighter.isCallMonster || fighter.isElf || (templateId && fighter.isSelfTemp(templateId))) continue
    if (!(countPhoenixDead ? fighter.getIsDead() : fighter.getIsLowCombat())) count++
  }
  return count
}

/**
 * Who is on the field, in order of entry, and the candidate lists from which every choice of targets starts. A candidate list
 * is new and holds neither the leader, nor elves, nor the dead; a fighter that waits to relive is in it.
 */
export class FighterLists extends FighterAreas {
  // The array is replaced, never changed, so a loop over it may go on. A fighter removed meanwhile is blank and counts as dead.
  protected all: Fighters = []
  protected own: Fighters = []
  protected enemies: Fighters = []

  getAllList(): Fighters {
    return this.all
  }

  getSelfList(): Fighters {
    return this.own
  }

  getAllEnemyList(): Fighters {
    return this.enemies
  }

  /** All of one side, the dead and the elf carrier included. Allocates nothing. */
  getSide(isEnemy: boolean): Fighters {
    return isEnemy ? this.enemies : this.own
  }

  formatTableToArray(list: Fighters, excludedId = 0, skipSummons = false): RoleInfo[] {
    return candidates(list, excludedId, skipSummons, null)
  }

  /** Leaves out the fighters that the chooser cannot select because of a buff on either side. */
  filterNoSelectedObj(chooser: RoleInfo, list: Fighters): RoleInfo[] {
    return list.filter(fighter => canSelect(chooser, fighter))
  }

  /** Unlike the other lists, this one leaves summons out unless told otherwise. */
  getTeamList(fighter: RoleInfo, excludeSelf = false, noFilter = false, skipSummons = true): RoleInfo[] {
    return candidates(this.getSide(fighter.isEnemy), excludeSelf ? fighter.objId : 0, skipSummons, noFilter ? null : fighter)
  }

  getEnemyList(fighter: RoleInfo, noFilter = false, skipSummons = false): RoleInfo[] {
    return candidates(this.getSide(!fighter.isEnemy), 0, skipSummons, noFilter ? null : fighter)
  }

  getAllArrayList(fighter: RoleInfo | null, excludeSelf = false, noFilter = false, skipSummons = false): RoleInfo[] {
    return candidates(this.all, excludeSelf && fighter ? fighter.objId : 0, skipSummons, noFilter ? null : fighter)
  }

  /** Summons, elves and fighters of the given template do not count. */
  getTeamALiveCount(fighter: RoleInfo, excludeSelf = false, countPhoenixDead = false, templateId = 0): number {
    return countAlive(this.getSide(fighter.isEnemy), excludeSelf ? fighter : null, countPhoenixDead, templateId)
  }

  getEnemyALiveCount(fighter: RoleInfo, countPhoenixDead = false, templateId = 0): number {
    return countAlive(this.getSide(!fighter.isEnemy), null, countPhoenixDead, templateId)
  }

  /** Whether a side still has a fighter that stands or will relive. Summons and elves do not count. */
  hasSurvivor(isEnemy: boolean): boolean {
    return countAlive(this.getSide(isEnemy), null, true, 0) > 0
  }
}
