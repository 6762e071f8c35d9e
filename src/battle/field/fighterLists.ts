import type { RoleInfo } from '../fighter/roleInfo'
import { FighterAreas } from './fighterAreas'
import { type Fighters, isSelectableBy } from './fighterPicks'
import type { Including } from './sides'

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

const candidatesFor = (chooser: RoleInfo | null, list: Fighters, { self, summons, unselectable }: Including): RoleInfo[] =>
  candidates(list, self || !chooser ? 0 : chooser.objId, !summons, unselectable ? null : chooser)

/** Who counts as alive, beside the other fighters that stand. Summons and elves never do. */
interface Counting {
  readonly self?: boolean
  /** Fighters who lie dead and will relive. */
  readonly fallen?: boolean
  /** Fighters of this role do not count; 0 for none. */
  readonly exceptRole?: number
}

function countAlive(list: Fighters, excluded: RoleInfo | null, { fallen, exceptRole }: Counting): number {
  let count = 0
  for (const fighter of list) {
    if (fighter === excluded || fighter.isCallMonster || fighter.isElf || (exceptRole && fighter.isSelfTemp(exceptRole))) continue
    if (!(fallen ? fighter.getIsDead() : fighter.getIsLowCombat())) count++
  }
  return count
}

const NOTHING = {}
const FALLEN: Counting = { fallen: true }

/**
 * Who is on the field, in order of entry, and the candidate lists from which every choice of targets starts. A candidate list
 * is new and holds neither the leader, nor elves, nor the dead; a fighter that waits to relive is in it.
 */
export class FighterLists extends FighterAreas {
  // The array is replaced, never changed, so a loop over it may go on. A fighter removed meanwhile is blank and counts as dead.
  protected all: Fighters = []
  protected ownSide: Fighters = []
  protected enemies: Fighters = []

  getAllList(): Fighters {
    return this.all
  }

  getSelfList(): Fighters {
    return this.ownSide
  }

  getAllEnemyList(): Fighters {
    return this.enemies
  }

  /** All of one side, the dead and the elf carrier included. Allocates nothing. */
  getSide(isEnemy: boolean): Fighters {
    return isEnemy ? this.enemies : this.ownSide
  }

  formatTableToArray(list: Fighters, excludedId = 0, skipSummons = false): RoleInfo[] {
    return candidates(list, excludedId, skipSummons, null)
  }

  /** Leaves out the fighters that the chooser cannot select because of a buff on either side. */
  filterNoSelectedObj(chooser: RoleInfo, list: Fighters): RoleInfo[] {
    return list.filter(fighter => canSelect(chooser, fighter))
  }

  /** The chooser's side. Like the other lists it holds neither the chooser nor summons unless told otherwise. */
  getTeamList(chooser: RoleInfo, including: Including = NOTHING): RoleInfo[] {
    return candidatesFor(chooser, this.getSide(chooser.isEnemy), including)
  }

  getEnemyList(chooser: RoleInfo, including: Including = NOTHING): RoleInfo[] {
    return candidatesFor(chooser, this.getSide(!chooser.isEnemy), including)
  }

  /** Both sides. Without a chooser nobody is left out as unselectable. */
  getAllArrayList(chooser: RoleInfo | null, including: Including = NOTHING): RoleInfo[] {
    return candidatesFor(chooser, this.all, including)
  }

  getTeamALiveCount(fighter: RoleInfo, counting: Counting = NOTHING): number {
    return countAlive(this.getSide(fighter.isEnemy), counting.self ? null : fighter, counting)
  }

  getEnemyALiveCount(fighter: RoleInfo, counting: Counting = NOTHING): number {
    return countAlive(this.getSide(!fighter.isEnemy), null, counting)
  }

  /** Whether a side still has a fighter that stands or will relive. */
  hasSurvivor(isEnemy: boolean): boolean {
    return countAlive(this.getSide(isEnemy), null, FALLEN) > 0
  }
}
