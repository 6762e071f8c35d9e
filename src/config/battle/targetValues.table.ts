import type { CodesOf } from './namedValues'
import { SceneConst as S } from './sceneConst.table'

// Whom a skill takes and when it can be used: the names of the values behind each code. Lengths are in hundredths of a scene unit,
// angles in degrees, HP in ten-thousandths.

/** Rules: `battle/skill/targetRules`. */
export const TARGET_VALUES = {
  [S.target_args_self_radiu]:                     'radius',
  [S.target_args_self_sector]:                    'radius angle',
  [S.target_args_self_sector_horizontal]:         'radius angle',
  [S.target_args_behind_sector]:                  'angle radius',
  [S.target_args_target_radiu]:                   'radius',
  [S.target_args_self_rect]:                      'length width',
  [S.target_args_self_half_rect]:                 'width depth',
  [S.target_args_mainTarget_rect]:                'width depth',
  [S.target_args_self_target_dis_rect]:           'width',
  [S.target_args_self_dir_rect_filter_selected]:  'length width',
  [S.target_args_horizal_dir_rect]:               'length width',
  [S.target_args_rect_inside_by_main]:            'angle length width',
  [S.target_args_enemy_square]:                   '',
  [S.target_args_param1]:                         'count',
  [S.target_args_param2]:                         'count',
  [S.target_args_param3]:                         '',
  [S.target_args_param4]:                         'count',
  [S.target_args_highest_fight]:                  'count',
  [S.target_args_sel_max_hp_value]:               'count',
  [S.target_args_hp_leaset_target]:               'count',
  [S.target_args_sel_high_attack_by_count]:       'count least most',
  [S.target_args_precedence_no_buff_by_leaset_hp]: 'count group',
  [S.target_args_to_self_nearest_targets]:        'count',
  [S.target_args_sel_farst_width_count]:          'count',
  [S.target_args_nobuff_nearest]:                 'group count',
  [S.target_args_kill_to_selected]:               'hp state hpPerLevel group boss',
  [S.target_args_average_to_enemy]:               '',
  [S.target_args_random_recode]:                  '',
  [S.target_args_random_count]:                   'least most',
  [S.target_args_random_by_fear]:                 'mode fear countMode count most',
  [S.target_args_by_default_count]:               'count isEqual',
  [S.target_args_all_and_boss]:                   'boss',
  [S.target_args_no_control]:                     '',
  [S.target_args_has_buff_by_releaser]:           'group most',
  [S.target_args_all_self_called_monster]:        '',
  [S.target_args_sel_self_caller]:                'role',
  [S.target_args_caller_by_target]:               '',
  [S.target_args_follower]:                       '',
} as const satisfies Record<CodesOf<'target_args_'>, string>

/** Rules: `battle/ai/mainTarget`. */
export const MAIN_TARGET_VALUES = {
  [S.main_args_nearest]:                         '',
  [S.main_args_anti_Controll]:                   '',
  [S.main_args_least_hp]:                        '',
  [S.main_args_random]:                          '',
  [S.main_args_least_defence]:                   '',
  [S.main_args_least_angle_target]:              '',
  [S.main_args_follower_target_first]:           '',
  [S.main_args_follower]:                        '',
  [S.main_args_farest]:                          '',
  [S.main_args_select_before_random]:            '',
  [S.main_args_self_caller]:                     '',
  [S.main_args_highest_attack]:                  '',
  [S.main_args_symmetric_no_control]:            '',
  [S.main_args_obj_X_max_count]:                 'angle length width',
  [S.main_args_precedence_no_buff_by_leaset_hp]: 'group',
} as const satisfies Record<CodesOf<'main_args_'>, string>

/** Conditions of a use: `battle/skill/preConditions`. */
export const CONDITION_VALUES = {
  [S.skill_before_change]:                 '...skills', // no condition: by chance one of these is used, each with its weight
  [S.skill_before_self_called_state]:      '',
  [S.skill_before_all_can_selected]:       '',
  [S.skill_before_skill_times_rate]:       'skill uses',
  [S.skill_before_follow_type]:            'radius isHungry', // 1: only while its anger is not full
  [S.skill_before_circle_hp_low_no_buff]:  'radius hp group',
  [S.skill_before_circle_enegy_no_buff]:   'radius leastAnger mostAnger group',
  [S.skill_before_total_skill_times]:      'uses',
  [S.skill_before_relive_front_count_one]: 'count',
  [S.skill_before_relive_front_count_two]: 'count',
  [S.skill_before_has_buff_by_groupId]:    '...groups',
  [S.skill_before_enemy_high_fear]:        'fear',
} as const satisfies Record<CodesOf<'skill_before_'>, string>
