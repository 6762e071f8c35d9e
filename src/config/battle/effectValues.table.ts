import { SceneConst as S } from './sceneConst.table'

/** Effects that a buff has when it lands, and that take down at its end what they have set up. */
export const TAKEN_DOWN = [
  S.buff_effect_add_hp_to_releaser_by_buff, S.buff_effect_figure_size_change, S.buff_effect_add_anger_to_releaser_by_buff,
  S.buff_effect_relsear_injury_obj, S.buff_effect_add_skill_select_state, S.buff_effect_add_hp_to_releaser,
  S.buff_effect_lock_current_hp, S.buff_effect_disappear_to_remove_buff, S.buff_effect_share_anger_to_releaser,
] as const

/**
 * The effect entries of skills and buffs: where each code acts (the file below `src/battle` that holds its rule), and the names of
 * its values. Rates, chances and HP are in ten-thousandths, distances in hundredths of a scene unit, times in milliseconds.
 *
 * A skill's entries act when its phase reaches the targets. One without a rule in `skill/effects` is put on the user for the length
 * of the phase. Like those of load passives and buffs, which stay longer, it acts when a rule asks for it (`carried`, `lasting`).
 */
export const EFFECT_VALUES = {
  // A phase reaches its targets

  'skill/effects/damageEffects': {
    [S.skill_effect_hurt_coffient]:               'coefficient',
    [S.skill_effect_need_play_behit]:             '',
    [S.skill_effect_add_shadow_count]:            'count most',
    [S.skill_effect_update_times_by_shadow]:      '',
    [S.skill_effect_kill_to_compute_hurt]:        '',
    [S.skill_effect_add_coffient_by_enemy_count]: 'count coefficient',
    [S.skill_effect_add_coffient_by_skill]:       'skill coefficient',
    [S.skill_effect_add_coffient_by_flag]:        'coefficient',
    [S.skill_effect_add_hurt_by_distance]:        'step perStep most',
    [S.skill_effect_next_attack_skill]:           'property value',
  },
  'skill/effects/recoveryEffects': {
    [S.skill_effect_recover_target_lost_hp]: 'rate',
    [S.skill_effect_recover_self_attack_hp]: 'rate',
    [S.skill_effect_recover_target_max_hp]:  'rate',
    [S.skill_effect_recover_self_max_hp]:    'rate',
    [S.skill_effect_last_skill_hurt_to_hp]:  'rate',
    [S.skill_effect_add_enegy_by_value]:     'anger',
    [S.skill_effect_add_enegy_by_percent]:   'rate',
    [S.skill_effect_special_cost_enegy]:     'leastCost',
    [S.skill_effect_add_dead_property]:      'rate',
  },
  'skill/effects/buffEffects': {
    [S.skill_effect_normal_buff_add]:             'buff chance unread? side?',
    [S.skill_effect_self_buff_add]:               'buff chance',
    [S.skill_effect_add_buff_by_specialstate]:    'state level buffBelow buffFrom chance side', // below this level, and from it on
    [S.skill_effect_upgrade_buff_level]:          'buff levels',
    [S.skill_effect_upgrade_buff_level_by_shadow]: 'buff',
    [S.skill_effect_add_buff_by_elment_effectId]: 'element buff',
    [S.skill_effect_update_buff_by_targ_count]:   'count buff group', // the buff from this many targets on, else the group goes
    [S.skill_effect_remove_buff]:                 'group',
    [S.skill_effect_lower_buff_level]:            'group',
    [S.skill_effect_shuangzi_link]:               'buff group',
    [S.skill_effect_start_play_time_effect]:      '',
    [S.skill_effect_add_time_to_buff]:            'time',
    [S.skill_effect_add_active_time_to_buff]:     'time',
  },
  'skill/effects/chainEffects': {
    [S.skill_effect_miss_active_other]:      'skill',
    [S.skill_effect_flash_link_skill]:       'skill',
    [S.skill_effect_change_skill_by_target]: 'skill',
    [S.skill_effect_use_passive_with_main]:  'skill mode aim?',
    [S.skill_effect_set_specail_state]:      'isOn state',
    [S.skill_effect_use_skill_by_skillstate]: 'state skill otherSkill',
    [S.skill_effect_use_skill_by_skillstate_and_buff]: 'group state skill otherSkill',
    [S.skill_effect_change_skill_cd]:        'skill time',
    [S.skill_effect_set_next_normal_clear_cd]: '',
    [S.skill_effect_reset_skill_times]:      '',
    [S.skill_effect_set_skill_useTimes]:     'skill uses',
  },
  'skill/effects/fearEffects': {
    [S.skill_effect_set_enemy_fear_value]:       'most defenceCut attackCut chance? wait? effect?', // cuts and chance for each point
    [S.skill_effect_set_target_fear]:            'chance change',
    [S.skill_effect_set_target_fear_rate]:       'rate',
    [S.skill_effect_add_coffient_by_fear]:       'coefficient',
    [S.skill_effect_set_current_target_count]:   '',
    [S.skill_effect_must_fail_to_use_big_skill]: 'leastFear role skill',
  },
  'skill/effects/fieldEffects': {
    [S.skill_effect_create_monster]:                'role count most life? offset?',
    [S.skill_effect_create_monster_ahead]:          'role count most life? offset?',
    [S.skill_effect_set_call_mons_default]:         'role count most life? offset? depth?',
    [S.skill_effect_create_monster_at_targetpoint]: 'role count most',
    [S.skill_effect_create_aoe]:                    'aoe',
    [S.skill_effect_remove_aoe_by_self]:            'aoe',
    [S.skill_effect_remove_self]:                   '',
    [S.skill_effect_change_pos_by_target]:          '',
    [S.skill_effect_leader_play]:                   'unread? effect sex? effectOfSex?',
  },
  'skill/skillController': {
    [S.skill_effect_creat_effect_by_random]: 'unread? ...elements', // each an element, its chance and the figure of its bullet
  },
  'skill/skillInfo': {
    [S.skill_effect_need_anger_in_first]: 'uses anger cost',
  },

  // A hit, its damage and what it leads to

  'skill/hits': {
    [S.skill_effect_crit_buff_add]:            'buff chance unread? side?',
    [S.skill_effect_crit_reset_skill_cd]:      'skill',
    [S.skill_effect_crit_add_self_property]:   'buff',
    [S.skill_effect_behit_add_attack_buff]:    'buff chance',
    [S.skill_effect_behit_add_self_buff]:      'buff chance',
    [S.buff_effect_add_buff_by_first_attack]:  'buff chance side?',
    [S.skill_effect_steal_enegy]:              'anger pause?',
    [S.skill_effect_hit_buff_add_hp]:          'group rate',
    [S.skill_effect_fire_effect]:              'burn time? longBurn? chance? attackerBuff?', // the long burn after this time
    [S.skill_effect_hurt_recover_hp]:          'rate rateNow?',
    [S.skill_effect_hp_change_attack]:         'hpRate attackRate',
  },
  'damage/hitTest': {
    [S.skill_effect_must_dodge]: '',
  },
  'damage/hitPreparation': {
    [S.skill_effect_low_hp_affect_property]:       'property value',
    [S.skill_effect_near_no_enemy_add_property]:   'radius property value',
    [S.skill_effect_target_hp_lose_addHurt]:       'step rate',
    [S.skill_effect_target_in_center_dis_addHurt]: 'depth rate',
    [S.skill_effect_target_enegy_addHurt]:         'step rate',
  },
  'damage/hurtFormula': {
    [S.skill_effect_ignore_defence_rate]:      'chance',
    [S.skill_effect_ignore_defence_by_low_hp]: 'hp',
    [S.skill_effect_add_hurtRate_by_has_buff]: 'group rate',
    [S.skill_effect_sub_hurt_at_roleId]:       'role rate',
    [S.buff_effect_add_hurt_by_releaser]:      'rate',
  },
  // Where a `most` is a rate, it is one of the attack.
  'damage/hurtModifiers': {
    [S.skill_effect_hurt_max_hp]:           'rate most?',
    [S.skill_effect_hurt_lose_hp]:          'rate most?',
    [S.skill_effect_hurt_current_hp]:       'rate most?',
    [S.skill_effect_hurt_self_max_hp]:      'rate most?',
    [S.skill_effect_hurt_self_current_hp]:  'rate most?',
    [S.skill_effect_shield_to_hurt]:        'rate most?',
    [S.skill_effect_storage_behit]:         'rate most?',
    [S.skill_effect_incidental_hp_by_fear]: 'rate most',
    [S.skill_effect_hurt_by_skill_times]:   'rate growth bossRate',
    [S.skill_effect_low_hp_add_hurt]:       'hp rate',
    [S.skill_effect_same_skill_hurt_add]:   'rate',
    [S.skill_effect_add_hurt_by_buff]:      'state ratePerLevel',
    [S.skill_effect_shield_add_hurt]:       'rate',
    [S.skill_effect_font_enemy_hurt_anti]:  'rate effect?',
    [S.skill_effect_tiny_hurt_anti_hurt]:   'hurt rate',
    [S.skill_effect_more_near_least_hurt]:  'distance ratePerUnit most',
  },
  'damage/immunity': {
    [S.buff_effect_ignore_hurt_by_buff_special_state]: 'state scope?',
    [S.skill_effect_ignore_avoid_value]:               'chance',
    [S.skill_effect_ignore_avoid_by_low_hp]:           'hp',
  },
  'damage/guards': {
    [S.buff_effect_aviod_add_buff]:      'chance rate buff',
    [S.skill_effect_sub_hurt_by_low_hp]: 'hp leastHurt mostHurt',
    [S.skill_effect_once_hurt_limit]:    'mostHurt',
    [S.buff_effect_hurt_high_by_ignore]: 'leastHurt times',
  },
  'damage/redirection': {
    [S.buff_effect_translate_hurt]:                 'rate',
    [S.skill_effect_enegy_replace_hurt]:            'leastHurt angerPerStep mostAnger pause',
    [S.skill_effect_save_percent_hurt_in_seconds]:  'rate time',
    [S.skill_effect_share_hurt_link]:               'rate',
  },
  'damage/hpChange': {
    [S.buff_effect_add_hp_count_by_relear]: 'rate',
  },
  'damage/hpUpdate': {
    [S.skill_effect_over_recover_add_buff]: 'buff',
  },
  'damage/hpLoss': {
    [S.skill_effect_add_attack_by_current_hp]: 'hp property value',
  },
  'damage/anger': {
    [S.skill_effect_add_enegy_pecent]:      'rate',
    [S.buff_effect_check_anger_by_target]:  'most',
  },
  'damage/records': {
    [S.skill_effect_change_attack_by_hurt]: 'rate most state',
  },

  // Death

  'damage/deathCheck': {
    [S.buff_effect_donot_to_die]:         '',
    [S.skill_effect_nodie_by_team_count]: 'mates exceptRole?',
    [S.skill_effect_no_dead_by_hp_rect]:  'fromHp toHp buff',
  },
  'damage/death': {
    [S.skill_effect_relive_property]: 'hp skill egg aoe group',
  },
  'damage/killRewards': {
    [S.skill_effect_kill_add_buff]:           'buff chance',
    [S.buff_effect_kill_assist_reset_buff]:   'buff',
    [S.buff_effect_kill_assist_recover_hp]:   'rate',
  },
  'damage/deathReactions': {
    [S.skill_effect_clear_enemy_fear_by_dead]: '',
  },

  // As long as a fighter has them

  'fighter/propertyData': {
    [S.skill_effect_add_attack_by_hp]:         'rate',
    [S.skill_effect_sub_anger_by_skill_times]: 'growth',
  },
  'ai/follow': {
    [S.skill_effect_follow_property]:  'distance mode',
    [S.skill_effect_follow_anti_hurt]: 'value',
  },
  'ai/timeline': {
    [S.skill_effect_add_buff_by_stagnant]: '...steps', // each a time, an own buff and a buff of the team
    [S.skill_effect_add_buff_by_backtime]: '...steps', // each from, to, own buff, buff of the team, buff of summons, their role
  },

  // A buff lands. `from` is 0 for a value of the holder and 1 for one of the releaser.

  'buff/effects/before': {
    [S.buff_effect_buff_add_buff]:                 'buff',
    [S.buff_effect_buff_call_aoe]:                 'aoe',
    [S.buff_effect_add_hp_to_releaser_by_buff]:    'time rate',
    [S.buff_effect_figure_size_change]:            'size',
    [S.buff_effect_add_anger_to_releaser_by_buff]: 'time rate',
    [S.buff_effect_move_to_resear_can_break]:      '',
    [S.buff_effect_relsear_injury_obj]:            'rate',
    [S.buff_effect_save_property]:                 '',
    [S.buff_effect_add_skill_select_state]:        'state',
    [S.buff_effect_add_hp_to_releaser]:            'rate',
    [S.buff_effect_lock_current_hp]:               'rate',
    [S.buff_effect_disappear_to_remove_buff]:      'group isOn',
    [S.buff_effect_share_anger_to_releaser]:       'rate',
    [S.buff_effect_buff_add_use_skill]:            'skill',
  },
  'buff/effects/beforeProperties': {
    [S.buff_effect_add_attack_property]:   'rate from? most?',
    [S.buff_effect_add_defence_property]:  'rate from?',
    [S.buff_effect_get_property_in_base]:  'property rate',
    [S.buff_effect_rt_attack_by_releaser]: 'rate',
    [S.buff_effect_rt_crit_by_releaser]:   'rate',
    [S.buff_effect_add_attack_by_gain]:    'rate from? most?',
    [S.buff_effect_add_defence_by_gain]:   'rate from?',
  },
  'buff/buffInfo': {
    [S.buff_effect_hitFly_state]: 'speed acceleration jerk leastInterval',
  },
  'buff/landingReactions': {
    [S.buff_effect_hitBack_state]:      'distance',
    [S.buff_effect_pull_target_infront]: 'distance',
  },

  // Its shield

  'buff/shields': {
    [S.buff_effect_shield_attack]:               'rate from?',
    [S.buff_effect_shield_hp]:                   'rate',
    [S.buff_effect_aviod_to_add_shield]:         'rate',
    [S.buff_effect_shield_mix_hp]:               'currentRate totalRate',
    [S.buff_effect_sneak_shield_by_releaser_hp]: 'rate',
    [S.buff_effect_shield_new_type]:             'hits mostHits',
    [S.buff_effect_shield_over]:                 'rate',
    [S.buff_effect_shield_by_hp]:                'rate from?',
    [S.buff_effect_storage_behit_add_shield]:    'rate most',
  },

  // Every tick

  'buff/effects/timeSpanActions': {
    [S.buff_effect_recover_max_hp]:           'rate from? most?',
    [S.buff_effect_recover_lose_hp]:          'rate from? most?',
    [S.buff_effect_recover_current_hp]:       'rate from? most?',
    [S.buff_effect_recover_attack_hp]:        'rate from?',
    [S.buff_effect_recover_hp_no_to_result]:  'rate from? most?',
    [S.buff_effect_sub_hp_donot_transform]:   'rate',
    [S.buff_effect_sub_hp_by_fear]:           'rate most',
    [S.buff_effect_recover_hp_to_anger_buff]: 'rate anger buff',
    [S.buff_effect_recover_anger_by_value]:   'anger',
    [S.buff_effect_recover_anger_by_percent]: 'rate',
    [S.buff_effect_rate_add_buff]:            'chance buff',
    [S.buff_effect_befire_total_time]:        '',
  },
  'buff/effects/timeSpanProperties': {
    [S.buff_effect_add_property_by_time]:       'property perTick time?', // grows for this time
    [S.buff_effect_add_property_by_runtime]:    'time property value',
    [S.buff_effect_add_hp_by_buff_active_time]: 'perSecond most defenceRate?',
    [S.buff_effect_range_team_add_property]:    'rate mostMates radius',
    [S.buff_effect_add_property_by_seconds]:    'unread? attackRate unread? rapid?',
    [S.buff_effect_sub_rapid_add_attack]:       'most perSecond attackRate',
  },
  'buff/effects/timeSpanRemovals': {
    [S.buff_effect_remove_with_release]:         '',
    [S.buff_effect_zero_call_monster_remove]:    '',
    [S.buff_effect_over_enegy_remove]:           'anger',
    [S.buff_effect_buff_zero_enegy_remove]:      'anger',
    [S.buff_effect_dispose_by_distance]:         'distance',
    [S.buff_effect_remove_buff_by_condition]:    'skill',
    [S.buff_effect_add_default_by_relsear_die]:  '',
  },

  // It ends

  'buff/effects/end': {
    [S.buff_effect_buff_end_add_buff]:       'buff notWhenReplaced?',
    [S.buff_effect_buff_end_add_hp]:         'rate',
    [S.buff_effect_stop_move_to_resear]:     '',
    [S.buff_effect_use_passive_by_end]:      'skill',
    [S.buff_effect_buff_end_remove_monster]: 'role',
    [S.buff_effect_clear_shadow_count]:      '',
    [S.buff_effect_end_to_back_shield]:      '',
  },
} as const
