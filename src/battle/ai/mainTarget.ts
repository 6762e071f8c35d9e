import { SceneConst as S } from '#config/battle/sceneConst.table'
import { ownerOf } from '../damage/entries'
import type { SceneObjList } from '../field/sceneObjList'
import { type Including, sideOf } from '../field/sides'
import type { RoleInfo } from '../fighter/roleInfo'
import { UNIT } from '../shares'
import type { SkillItem } from '../skill/skillItem'
import { opponentsOf } from '../skill/targetTypes'

type Candidates = (field: SceneObjList, chooser: RoleInfo, skill: SkillItem) => RoleInfo[]
type Rule = (field: SceneObjList, list: RoleInfo[], chooser: RoleInfo, args: readonly number[]) => RoleInfo | null | undefined

/** Main-target types that stand for one particular target. */
const GIVEN_IDS: Readonly<Record<number, (chooser: RoleInfo) => number>> = {
  [S.target_select_type_self]: chooser => ownerOf(chooser)?.objId ?? 0,
  [S.target_select_type_aoe_select_main]: chooser => chooser.mainTargetId,
  [S.target_select_type_caller]: chooser => chooser.callerId,
}

const teamMates: Candidates = (field, chooser) => field.getTeamList(chooser)

const enemies =
  (including?: Including): Candidates =>
  (_, chooser, skill) =>
    opponentsOf(chooser, skill, including)

/** Main-target types that give a list of candidates, from which a rule chooses. */
const CANDIDATES: Readonly<Record<number, Candidates>> = {
  [S.target_select_type_team]: teamMates,
  [S.target_select_type_team_no_caller]: teamMates,
  [S.target_select_type_all]: (field, chooser) => field.getAllArrayList(chooser, { self: true, summons: true }),
  [S.target_select_type_team_and_self]: (field, chooser) => field.getTeamList(chooser, { self: true }),
  [S.target_select_type_self_ignore_notsel]: (_, chooser) => sideOf(chooser),
  [S.target_select_type_enemy]: enemies({ summons: true }),
  [S.target_select_type_enemy_no_caller]: enemies(),
  [S.target_select_type_enemy_ignore_notsel]: enemies({ summons: true, unselectable: true }),
}

/** A summon that has lost its summoner leaves the field. */
const summoner: Rule = (field, _, chooser) => {
  const { caller } = chooser
  if (caller && !caller.getIsDead()) return caller
  if (chooser.isCallMonster) field.removeObj(chooser.objId)
  return null
}

const RULES: Readonly<Record<number, Rule>> = {
  [S.main_args_nearest]: (field, list, chooser) => field.getNearestObjFunc(list, chooser),
  [S.main_args_anti_Controll]: (field, list, chooser) => field.getNearestNoAntiSwimObj(list, chooser),
  [S.main_args_least_hp]: (field, list) => field.getAllLeasetHpList(list, 1)[0],
  [S.main_args_random]: (field, list) => field.getRandomObjFunc(list, 1)[0],
  [S.main_args_least_defence]: (field, list) => field.getleastDefenceTarget(list),
  [S.main_args_least_angle_target]: (field, list, chooser) => field.getLeastAngleTarget(list, chooser),
  [S.main_args_follower_target_first]: (field, list, chooser) => field.getFollowerTargetFirst(list, chooser),
  [S.main_args_follower]: (_field, _list, { follower }) => (follower?.followerInDis ? follower : null),
  [S.main_args_farest]: (field, list, chooser) => field.getFarestObjFunc(list, chooser),
  [S.main_args_self_caller]: summoner,
  [S.main_args_highest_attack]: (field, list) => field.getHighestAttackList(list, 1)[0],
  [S.main_args_symmetric_no_control]: (field, list, chooser) => field.getSelSymmetricNoControlObj(list, chooser),
  [S.main_args_obj_X_max_count]: (field, list, chooser, [, angle, length, width]) =>
    field.getMaxCountByXObj(list, angle, length / 2 / UNIT, width / UNIT, chooser),
  [S.main_args_precedence_no_buff_by_leaset_hp]: (field, list, _, [, group]) =>
    field.getLeasetHpPrecedenceNoBuff(list, 1, group)[0],
}

/** A random one of the fighters that the skill's pre-condition chose. */
function drawFiltered(chooser: RoleInfo, skill: SkillItem): number {
  const ids = chooser.skillInfo?.beforeFilterList.get(skill.id)
  return ids?.length ? ids[chooser.sceneInfo.randomIndex(ids.length)] : 0
}

export function face(fighter: RoleInfo, target: RoleInfo): void {
  fighter.setTargetX(target.position.x > fighter.position.x ? 1 : -1)
}

/** The id of the skill's main target, 0 for none. A fighter turns toward a target that it chose. */
export function doSelectMainTarget(chooser: RoleInfo, skill: SkillItem): number {
  const { buffInfo } = chooser
  if (buffInfo.getIsChaofeng()) return buffInfo.getChaofengObjId()
  const type = skill.getMainType()
  if (type in GIVEN_IDS) return GIVEN_IDS[type](chooser)
  if (!(type in CANDIDATES)) return 0
  const args = skill.getMainArg()
  if (args[0] === S.main_args_select_before_random) return drawFiltered(chooser, skill)

  const field = chooser.sceneInfo.sceneObjList
  const list = CANDIDATES[type](field, chooser, skill)
  const target = RULES[args[0]]?.(field, list, chooser, args)
  if (!target) return 0
  if (chooser.objType === S.OBJ_TYPE) face(chooser, target)
  return target.objId
}
