import { SceneConst as S } from '#config/battle/sceneConst.table'
import { ownerOf } from '../damage/entries'
import type { SceneObjList } from '../field/sceneObjList'
import type { RoleInfo } from '../fighter/roleInfo'
import { type SkillItem, SkillType } from './skillItem'
import { TARGET_RULES } from './targetRules'

/** Everything that the targets of a phase depend on. */
export interface Selection {
  readonly list: SceneObjList
  readonly user: RoleInfo
  readonly main: RoleInfo | null
  readonly skill: SkillItem
  /** The next fighter of the use's rotation, which starts with the candidates of its first call. */
  readonly nextInTurn: (candidates: readonly RoleInfo[]) => RoleInfo | null
}

type TargetType = (selection: Selection) => RoleInfo[] | null

const NO_FILTER = true
const FILTERED = false
const NO_SUMMONS = true
const WITH_SUMMONS = false
const OTHERS = true
const WITH_SELF = false

/** A charmed fighter turns its normal attacks on its own side. */
const isTurned = ({ user, skill }: Selection) => skill.skillType === SkillType.normal && user.buffInfo.getIsMeihuo()

const team =
  (excludeSelf: boolean, noFilter: boolean, skipSummons: boolean): TargetType =>
  ({ list, user }) =>
    list.getTeamList(user, excludeSelf, noFilter, skipSummons)

const enemies =
  (noFilter: boolean, skipSummons: boolean): TargetType =>
  selection => {
    const { list, user } = selection
    return isTurned(selection)
      ? list.getTeamList(user, OTHERS, noFilter, NO_SUMMONS)
      : list.getEnemyList(user, noFilter, skipSummons)
  }

/** Any one of the three permissions is enough. */
function mayKeepMain({ user }: Selection, main: RoleInfo): boolean {
  const actor = ownerOf(user) ?? user
  const buffs = main.buffInfo
  const bySide = main.isEnemy === user.isEnemy ? buffs.getCanBeSelectedByTeamate(actor) : buffs.getCanBeSelectedByEnemy()
  return bySide || buffs.checkIsCanSelectByState(actor)
}

/** Target types that stand for one particular target. */
const SINGLE_TARGETS: Readonly<Record<number, ((selection: Selection) => RoleInfo | null) | undefined>> = {
  [S.target_select_type_ignore]: selection => {
    const { main } = selection
    return main && !main.getIsDead() && mayKeepMain(selection, main) ? main : null
  },
  [S.target_select_type_self]: ({ user }) => ownerOf(user),
  [S.target_select_type_ignore_except_hp]: ({ main }) => (main && !main.getIsDead() ? main : null),
  [S.target_select_type_caller]: ({ user }) => user.caller,
}

/** Target types that give the candidates for the phase's target rule. */
const CANDIDATES: Readonly<Record<number, TargetType | undefined>> = {
  [S.target_select_type_team]: team(OTHERS, FILTERED, WITH_SUMMONS),
  [S.target_select_type_team_and_self]: team(WITH_SELF, FILTERED, WITH_SUMMONS),
  [S.target_select_type_team_no_caller]: team(OTHERS, FILTERED, NO_SUMMONS),
  [S.target_select_type_self_ignore_notsel]: team(WITH_SELF, NO_FILTER, WITH_SUMMONS),
  [S.target_select_type_sel_team_noSCM]: team(OTHERS, NO_FILTER, NO_SUMMONS),
  [S.target_select_type_enemy]: enemies(FILTERED, WITH_SUMMONS),
  [S.target_select_type_enemy_no_caller]: enemies(FILTERED, NO_SUMMONS),
  [S.target_select_type_enemy_ignore_notsel]: enemies(NO_FILTER, WITH_SUMMONS),
  [S.target_select_type_enemy_no_main]: selection => {
    const { list, user, main } = selection
    const side = isTurned(selection)
      ? list.getTeamList(user, WITH_SELF, NO_FILTER, NO_SUMMONS)
      : list.getEnemyList(user, NO_FILTER, NO_SUMMONS)
    return main ? list.filterListByObjId(side, main.objId) : side
  },
  [S.target_select_type_all]: ({ list, user }) => list.getAllArrayList(user, WITH_SELF, FILTERED, WITH_SUMMONS),
  [S.target_select_type_all_no_self]: ({ list, user }) => list.getAllArrayList(user, OTHERS, FILTERED, WITH_SUMMONS),
  [S.target_select_type_mains]: ({ main }) => main && [main],
  [S.target_select_type_select_before]: ({ user, skill }) =>
    user.skillInfo?.beforeFilterList.get(skill.id)?.flatMap(id => user.sceneInfo.getAttackableInfo(id) ?? []) ?? null,
}

const NOBODY: readonly RoleInfo[] = []

/** The targets of a phase. An unknown type or rule selects nobody. */
export function selectTargets(selection: Selection, phase: number): readonly RoleInfo[] {
  const type = selection.skill.getTargetType(phase)
  const single = SINGLE_TARGETS[type]?.(selection)
  if (single) return [single]
  const candidates = CANDIDATES[type]?.(selection)
  if (!candidates) return NOBODY
  const args = selection.skill.getTargetArg(phase)
  return TARGET_RULES[args[0]]?.(candidates, args, selection) ?? NOBODY
}
