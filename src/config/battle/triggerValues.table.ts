import { SceneConst as S } from './sceneConst.table'

/**
 * What fires passive skills: where each trigger is tried (the file below `src/battle`), and the names of its values. HP, rates and
 * chances are in ten-thousandths, distances in hundredths of a scene unit, times in milliseconds.
 */
export const TRIGGER_VALUES = {
  'skill/skillInfo': {
    [S.passive_active_by_load]: '', // never used: its entries belong to the fighter from the start
  },
  'ai/timedPassives': {
    [S.passive_active_by_second]:                '',
    [S.passive_active_by_second_with_buff]:      'group',
    [S.passive_active_by_second_nobuff]:         '',
    [S.passive_active_by_hp_update]:             'hp withSelf pause',
    [S.passive_active_by_no_buff_state]:         '...states',
    [S.passive_active_by_more_condition_second]: 'group ...states',
    [S.passive_active_by_hasbuff_or_teamcount]:  'group mostLeft exceptRole? standingOnly? mateRole?',
    [S.passive_active_by_single_skill_use]:      'skill uses',
  },
  'ai/ultimate': {
    [S.passive_active_by_team_ultimate]:    'radius',
    [S.passive_active_by_ownside_bigskill]: '',
  },
  'skill/hits': {
    [S.passive_active_by_crit_by_crit_times]: 'hits',
  },
  'damage/hitTest': {
    [S.passive_active_by_miss]:          'time? ...others', // on the move: this much less cool-down
    [S.passive_active_by_miss_has_buff]: 'group',
    [S.passive_active_by_miss_times]:    'attacks',
  },
  'damage/attack': {
    [S.passive_active_by_self_miss]: '',
  },
  'damage/anger': {
    [S.passive_active_by_full_anger]: '',
  },
  'damage/hpLoss': {
    [S.passive_active_by_hp_transfer_meimo]:    'rate step anger', // anger for each step of HP healed
    [S.passive_active_by_team_hp]:              'hp group?',
    [S.passive_active_by_lose_hp_to_clear]:     'hp',
    [S.passive_active_by_multi_recover_hp]:     'hp',
    [S.passive_active_by_target_fear_at_count]: 'fear pause',
  },
  'damage/deathCheck': {
    [S.passive_active_by_nodie_by_random]:          'chance drop',
    [S.passive_active_by_dead_hurt]:                'summonerRate savesAll? mateRate? times?',
    [S.passive_active_by_dying_team_noself]:        'exceptRole? pause?',
    [S.passive_active_by_dieHurt_cost_anger]:       'anger',
    [S.passive_active_by_max_buff_state_enemy]:     'state',
    [S.passive_active_by_dying_self_by_team_buff]:  'group buff',
  },
  'damage/deathReactions': {
    [S.passive_active_by_selfteam_monst_disappear]: 'role otherRole deaths',
    [S.passive_active_by_hero_die]:                 '',
    [S.passive_active_by_team_die_two]:             '',
    [S.passive_active_by_enemy_die]:                'scope', // 0: no summons; 2: no summons, and nobody in a gate
    [S.passive_active_by_die_with_buff]:            'group',
    [S.passive_active_by_dead_to_add_target_buff]:  'group buff bossBuff',
  },
  'buff/landingReactions': {
    [S.passive_active_by_controll_buff]:     '',
    [S.passive_active_by_hitback_board]:     'group',
    [S.passive_active_by_has_counter]:       'landings group',
    [S.passive_active_by_enemy_in_control]:  'pause',
  },
} as const
