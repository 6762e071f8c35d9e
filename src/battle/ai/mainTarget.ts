import { type RulesFor, ruleRunner } from '#config/battle/namedValues'
import { SceneConst as S } from '#config/battle/sceneConst.table'
import { MAIN_TARGET_VALUES } from '#config/battle/targetValues.table'
import type { SceneObjList } from '../field/sceneObjList'
import { type Including, sideOf } from '../field/sides'
import { ownerOf } from '../fighter/kinds'
import type { RoleInfo } from '../fighter/roleInfo'
import { UNIT } from '../shares'
import type { SkillItem } from '../skill/skillItem'
import { opponentsOf } from '../skill/targetTypes'

type Candidates = (field: SceneObjList, chooser: RoleInfo, skill: SkillItem) => RoleInfo[]
type Args = [field: SceneObjList, list: RoleInfo[], chooser: RoleInfo]
type Choice = RoleInfo | null | undefined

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

/** Chooses the summoner. A summon that has lost its own leaves the field. */
function summoner(field: SceneObjList, chooser: RoleInfo): Choice {
  const { caller } = chooser
  if (caller && !caller.getIsDead()) return caller
  if (chooser.isCallMonster) field.removeObj(chooser.objId)
  return null
}

/** How one of the candidates is chosen. */
const CHOICES: RulesFor<Omit<typeof MAIN_TARGET_VALUES, typeof S.main_args_select_before_random>, Args, Choice> = {
  [S.main_args_nearest]: (_, field, list, chooser) => field.getNearestObjFunc(list, chooser),
  [S.main_args_anti_Controll]: (_, field, list, chooser) => field.getNearestNoAntiSwimObj(list, chooser),
  [S.main_args_least_hp]: (_, field, list) => field.getAllLeasetHpList(list, 1)[0],
  [S.main_args_random]: (_, field, list) => field.getRandomObjFunc(list, 1)[0],
  [S.main_args_least_defence]: (_, field, list) => field.getleastDefenceTarget(list),
  [S.main_args_least_angle_target]: (_, field, list, chooser) => field.getLeastAngleTarget(list, chooser),
  [S.main_args_follower_target_first]: (_, field, list, chooser) => field.getFollowerTargetFirst(list, chooser),
  [S.main_args_follower]: (_values, _field, _list, { follower }) => (follower?.followerInDis ? follower : null),
  [S.main_args_farest]: (_, field, list, chooser) => field.getFarestObjFunc(list, chooser),
  [S.main_args_self_caller]: (_values, field, _list, chooser) => summoner(field, chooser),
  [S.main_args_highest_attack]: (_, field, list) => field.getHighestAttackList(list, 1)[0],
  [S.main_args_symmetric_no_control]: (_, field, list, chooser) => field.getSelSymmetricNoControlObj(list, chooser),
  [S.main_args_obj_X_max_count]: ({ angle, length, width }, field, list, chooser) =>
    field.getMaxCountByXObj(list, angle, length / 2 / UNIT, width / UNIT, chooser),
  [S.main_args_precedence_no_buff_by_leaset_hp]: ({ group }, field, list) => field.getLeasetHpPrecedenceNoBuff(list, 1, group)[0],
}

const choose = ruleRunner(MAIN_TARGET_VALUES, CHOICES)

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
  const target = choose(args, field, list, chooser)
  if (!target) return 0
  if (chooser.objType === S.OBJ_TYPE) face(chooser, target)
  return target.objId
}
