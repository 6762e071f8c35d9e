import { type RulesFor, ruleRunner } from '#config/battle/namedValues'
import { SceneConst as S } from '#config/battle/sceneConst.table'
import { TARGET_VALUES } from '#config/battle/targetValues.table'
import type { RoleInfo } from '../fighter/roleInfo'
import { UNIT } from '../shares'
import type { Selection } from './targetTypes'

type Args = [from: RoleInfo[], selection: Selection]

/** How the targets are picked from the candidates. */
const PICKS: RulesFor<typeof TARGET_VALUES, Args, readonly RoleInfo[] | null> = {
  // Around the user

  [S.target_args_self_radiu]: ({ radius }, from, { list, user }) => list.getInCircleObjList(from, user, radius / UNIT),
  [S.target_args_self_sector_horizontal]: ({ radius, angle }, from, { list, user }) =>
    list.getInSectorHorizontalObjList(from, user, radius / UNIT, angle),
  [S.target_args_behind_sector]: ({ angle, radius }, from, { list, user }) =>
    list.getInSectorBehindHorizontalObjList(from, user, angle, radius / UNIT),
  [S.target_args_self_half_rect]: ({ width, depth }, from, { list, user }) =>
    list.getTargetRectObjList(from, user, width / UNIT, depth / UNIT),
  [S.target_args_self_dir_rect_filter_selected]: ({ length, width }, from, { list, user }) =>
    list.getInHorizalRectByDirObjList(from, user, length / UNIT, width / UNIT),
  [S.target_args_enemy_square]: (_, from, { list, user }) => list.getEnemySquareTargetList(from, user),

  // By the main target: nobody once it has left

  [S.target_args_self_sector]: ({ radius, angle }, from, { list, user, main }) =>
    main && list.getInSectorObjList(from, user, main, radius / UNIT, angle),
  [S.target_args_target_radiu]: ({ radius }, from, { list, main }) => main && list.getInCircleObjList(from, main, radius / UNIT),
  [S.target_args_self_rect]: ({ length, width }, from, { list, user, main }) =>
    main && list.getInRectObjList(from, user, main, length / UNIT, width / UNIT),
  [S.target_args_mainTarget_rect]: ({ width, depth }, from, { list, main }) =>
    main && list.getTargetRectObjList(from, main, width / UNIT, depth / UNIT),
  [S.target_args_self_target_dis_rect]: ({ width }, from, { list, user, main }) =>
    main && list.getInRectObjList(from, user, main, user.distanceTo(main) + 1, width / UNIT),
  [S.target_args_horizal_dir_rect]: ({ length, width }, from, { list, user, main }) =>
    main && list.getInRectObjListByDir(from, user, main, length / UNIT, width / UNIT),
  [S.target_args_rect_inside_by_main]: ({ angle, length, width }, from, { list, main }) =>
    main && list.getListByInsideRectByMain(from, main, angle, length / 2 / UNIT, width / UNIT),

  // The first in some order

  [S.target_args_param1]: ({ count }, from, { list }) => list.getHighestAttackList(from, count),
  [S.target_args_sel_high_attack_by_count]: ({ count, least, most }, from, { list }) => {
    const chosen = list.getHighestAttackList(from, count)
    return chosen.length < least || chosen.length > most ? null : chosen
  },
  [S.target_args_highest_fight]: ({ count }, from, { list }) => list.getHighestFightList(from, count),
  [S.target_args_param4]: ({ count }, from, { list }) => list.getLeasetHpValueList(from, count),
  [S.target_args_sel_max_hp_value]: ({ count }, from, { list }) => list.getMaxsetHpValueList(from, count),
  [S.target_args_hp_leaset_target]: ({ count }, from, { list }) => list.getAllLeasetHpList(from, count),
  [S.target_args_precedence_no_buff_by_leaset_hp]: ({ count, group }, from, { list }) =>
    list.getLeasetHpPrecedenceNoBuff(from, count, group),
  [S.target_args_to_self_nearest_targets]: ({ count }, from, { list, user }) => list.getNearestObjFuncByCount(from, user, count),
  [S.target_args_sel_farst_width_count]: ({ count }, from, { list, user }) => list.getFarestObjFuncByCount(from, user, count),
  [S.target_args_nobuff_nearest]: ({ group, count }, from, { list, user }) =>
    list.getNobuffAndNearestObjsByCount(from, user, group, count),
  [S.target_args_kill_to_selected]: ({ hp, state, hpPerLevel, group, boss }, from, { list, user }) =>
    list.getCanKillObject(from, user, hp, state, hpPerLevel, group, boss === 1),

  // By turn or chance

  [S.target_args_average_to_enemy]: (_, from, selection) => {
    const fighter = selection.nextInTurn(from)
    return fighter && [fighter]
  },
  [S.target_args_param2]: ({ count }, from, { list }) => list.getRandomObjFunc(from, count),
  [S.target_args_random_recode]: (_, from, { list, user }) => list.getRandomObjFunc(from, user.currentHitCount),
  [S.target_args_random_count]: ({ least, most }, from, { list }) => list.getListByRandomCount(from, least, most),
  [S.target_args_random_by_fear]: ({ mode, fear, countMode, count, most }, from, { list }) =>
    list.getListRandomByFear(from, mode, fear, countMode, count, most),

  // All that fit

  [S.target_args_param3]: (_, from) => from,
  [S.target_args_by_default_count]: ({ count, isEqual }, from) => ((from.length === count) === (isEqual === 1) ? from : null),
  [S.target_args_all_and_boss]: ({ boss }, from, { list }) => list.getAllSelListAndBoss(from, boss === 1),
  [S.target_args_no_control]: (_, from, { list }) => list.getNoControlList(from),
  [S.target_args_has_buff_by_releaser]: ({ group, most }, from, { list, user }) =>
    list.getObjHasBuffByReleaser(from, user, group, most),
  [S.target_args_all_self_called_monster]: (_, from, { list, user }) => list.getAllCallMonsterByInfo(from, user),
  [S.target_args_sel_self_caller]: ({ role }, from, { list, user }) => list.getSelfCallObjById(from, user, role),
  [S.target_args_caller_by_target]: (_, from, { list, user }) => list.getCallerByTargetList(from, user),
  [S.target_args_follower]: (_values, _from, { user: { follower } }) => (follower?.followerInDis ? [follower] : null),
}

/** Picks by the rule that the arguments start with. */
export const pickTargets = ruleRunner(TARGET_VALUES, PICKS)
