import { SceneConst as S } from '#config/battle/sceneConst.table'
import type { RoleInfo } from '../fighter/roleInfo'
import { UNIT } from '../shares'
import type { Selection } from './targetTypes'

/** Picks from the candidates. `args` starts with the rule's code; lengths are in hundredths. */
type TargetRule = (from: RoleInfo[], args: readonly number[], selection: Selection) => readonly RoleInfo[] | null

const AROUND_USER: Record<number, TargetRule> = {
  [S.target_args_self_radiu]: (from, [, radius], { list, user }) => list.getInCircleObjList(from, user, radius / UNIT),
  [S.target_args_self_sector_horizontal]: (from, [, radius, angle], { list, user }) =>
    list.getInSectorHorizontalObjList(from, user, radius / UNIT, angle),
  [S.target_args_behind_sector]: (from, [, angle, radius], { list, user }) =>
    list.getInSectorBehindHorizontalObjList(from, user, angle, radius / UNIT),
  [S.target_args_self_half_rect]: (from, [, width, depth], { list, user }) =>
    list.getTargetRectObjList(from, user, width / UNIT, depth / UNIT),
  [S.target_args_self_dir_rect_filter_selected]: (from, [, length, width], { list, user }) =>
    list.getInHorizalRectByDirObjList(from, user, length / UNIT, width / UNIT),
  [S.target_args_enemy_square]: (from, _, { list, user }) => list.getEnemySquareTargetList(from, user),
}

/** These select nobody once the main target has left. */
const AT_MAIN_TARGET: Record<number, TargetRule> = {
  [S.target_args_self_sector]: (from, [, radius, angle], { list, user, main }) =>
    main && list.getInSectorObjList(from, user, main, radius / UNIT, angle),
  [S.target_args_target_radiu]: (from, [, radius], { list, main }) => main && list.getInCircleObjList(from, main, radius / UNIT),
  [S.target_args_self_rect]: (from, [, length, width], { list, user, main }) =>
    main && list.getInRectObjList(from, user, main, length / UNIT, width / UNIT),
  [S.target_args_mainTarget_rect]: (from, [, width, depth], { list, main }) =>
    main && list.getTargetRectObjList(from, main, width / UNIT, depth / UNIT),
  [S.target_args_self_target_dis_rect]: (from, [, width], { list, user, main }) =>
    main && list.getInRectObjList(from, user, main, user.distanceTo(main) + 1, width / UNIT),
  [S.target_args_horizal_dir_rect]: (from, [, length, width], { list, user, main }) =>
    main && list.getInRectObjListByDir(from, user, main, length / UNIT, width / UNIT),
  [S.target_args_rect_inside_by_main]: (from, [, angle, length, width], { list, main }) =>
    main && list.getListByInsideRectByMain(from, main, angle, length / 2 / UNIT, width / UNIT),
}

const RANKED: Record<number, TargetRule> = {
  [S.target_args_param1]: (from, [, count], { list }) => list.getHighestAttackList(from, count),
  [S.target_args_sel_high_attack_by_count]: (from, [, count, least, most], { list }) => {
    const chosen = list.getHighestAttackList(from, count)
    return chosen.length < least || chosen.length > most ? null : chosen
  },
  [S.target_args_highest_fight]: (from, [, count], { list }) => list.getHighestFightList(from, count),
  [S.target_args_param4]: (from, [, count], { list }) => list.getLeasetHpValueList(from, count),
  [S.target_args_sel_max_hp_value]: (from, [, count], { list }) => list.getMaxsetHpValueList(from, count),
  [S.target_args_hp_leaset_target]: (from, [, count], { list }) => list.getAllLeasetHpList(from, count),
  [S.target_args_precedence_no_buff_by_leaset_hp]: (from, [, count, group], { list }) =>
    list.getLeasetHpPrecedenceNoBuff(from, count, group),
  [S.target_args_to_self_nearest_targets]: (from, [, count], { list, user }) => list.getNearestObjFuncByCount(from, user, count),
  [S.target_args_sel_farst_width_count]: (from, [, count], { list, user }) => list.getFarestObjFuncByCount(from, user, count),
  [S.target_args_nobuff_nearest]: (from, [, group, count], { list, user }) =>
    list.getNobuffAndNearestObjsByCount(from, user, group, count),
  [S.target_args_kill_to_selected]: (from, [, ratio, state, perLevel, group, boss], { list, user }) =>
    list.getCanKillObject(from, user, ratio, state, perLevel, group, boss === 1),
}

const BY_TURN_OR_CHANCE: Record<number, TargetRule> = {
  [S.target_args_average_to_enemy]: (from, _, selection) => {
    const next = selection.nextInTurn(from)
    return next && [next]
  },
  [S.target_args_param2]: (from, [, count], { list }) => list.getRandomObjFunc(from, count),
  [S.target_args_random_recode]: (from, _, { list, user }) => list.getRandomObjFunc(from, user.currentHitCount),
  [S.target_args_random_count]: (from, [, least, most], { list }) => list.getListByRandomCount(from, least, most),
  [S.target_args_random_by_fear]: (from, [, mode, fear, countMode, count, most], { list }) =>
    list.getListRandomByFear(from, mode, fear, countMode, count, most),
}

const FILTERS: Record<number, TargetRule> = {
  [S.target_args_param3]: from => from,
  [S.target_args_by_default_count]: (from, [, count, mustEqual]) => ((from.length === count) === (mustEqual === 1) ? from : null),
  [S.target_args_all_and_boss]: (from, [, boss], { list }) => list.getAllSelListAndBoss(from, boss === 1),
  [S.target_args_no_control]: (from, _, { list }) => list.getNoControlList(from),
  [S.target_args_has_buff_by_releaser]: (from, [, group, most], { list, user }) =>
    list.getObjHasBuffByReleaser(from, user, group, most),
  [S.target_args_all_self_called_monster]: (from, _, { list, user }) => list.getAllCallMonsterByInfo(from, user),
  [S.target_args_sel_self_caller]: (from, [, roleId], { list, user }) => list.getSelfCallObjById(from, user, roleId),
  [S.target_args_caller_by_target]: (from, _, { list, user }) => list.getCallerByTargetList(from, user),
  [S.target_args_follower]: (_from, _, { user: { follower } }) => (follower?.followerInDis ? [follower] : null),
}

export const TARGET_RULES: Readonly<Record<number, TargetRule | undefined>> = {
  ...AROUND_USER,
  ...AT_MAIN_TARGET,
  ...RANKED,
  ...BY_TURN_OR_CHANCE,
  ...FILTERS,
}
