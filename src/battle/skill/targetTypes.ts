import { SceneConst as S } from '#config/battle/sceneConst.table'
import type { SceneObjList } from '../field/sceneObjList'
import { foesOf, type Including, sideOf } from '../field/sides'
import { getFinalOwner, ownerOf } from '../fighter/kinds'
import type { RoleInfo } from '../fighter/roleInfo'
import { type SkillItem, SkillType } from './skillItem'
import { pickTargets } from './targetRules'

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

/** A charmed fighter turns its normal attacks on its own side. */
const isTurned = (user: RoleInfo, skill: SkillItem) => skill.skillType === SkillType.normal && user.buffInfo.getIsMeihuo()

/** Lists the enemies of a skill. If the skill is turned on the user's own side, the user and the summons are spared. */
export function opponentsOf(user: RoleInfo, skill: SkillItem, including?: Including): RoleInfo[] {
  const list = user.sceneInfo.sceneObjList
  return isTurned(user, skill)
    ? list.getTeamList(user, { unselectable: including?.unselectable })
    : list.getEnemyList(user, including)
}

const team =
  (including?: Including): TargetType =>
  ({ list, user }) =>
    list.getTeamList(user, including)

const enemies =
  (including?: Including): TargetType =>
  ({ user, skill }) =>
    opponentsOf(user, skill, including)

/** Any one of the three permissions is enough. */
function mayKeepMain({ user }: Selection, main: RoleInfo): boolean {
  const actor = getFinalOwner(user)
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
  [S.target_select_type_team]: team({ summons: true }),
  [S.target_select_type_team_and_self]: team({ self: true, summons: true }),
  [S.target_select_type_team_no_caller]: team(),
  [S.target_select_type_self_ignore_notsel]: team({ self: true, summons: true, unselectable: true }),
  [S.target_select_type_sel_team_noSCM]: team({ unselectable: true }),
  [S.target_select_type_enemy]: enemies({ summons: true }),
  [S.target_select_type_enemy_no_caller]: enemies(),
  [S.target_select_type_enemy_ignore_notsel]: enemies({ summons: true, unselectable: true }),
  [S.target_select_type_enemy_no_main]: ({ list, user, main, skill }) => {
    const side = isTurned(user, skill) ? sideOf(user) : foesOf(user)
    return main ? list.filterListByObjId(side, main.objId) : side
  },
  [S.target_select_type_all]: ({ list, user }) => list.getAllArrayList(user, { self: true, summons: true }),
  [S.target_select_type_all_no_self]: ({ list, user }) => list.getAllArrayList(user, { summons: true }),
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
  return pickTargets(selection.skill.getTargetArg(phase), candidates, selection) ?? NOBODY
}
