import { MainBattleTemplateInfo } from '#config/gates/mainBattleTemplateList'
import { grid } from '../sample'
import { BOSS, FINAL_GATE, LAST_GATE, MONSTER, POWER } from './stages'

// Gates after the last one with a row of its own.
export default grid(MainBattleTemplateInfo, ['min_gate', 'max_gate', 'coefficient4'], [
  [LAST_GATE + 1, 400,        750],
  [401,           600,        750],
  [601,           FINAL_GATE, 800],
], {
  coefficient1: POWER.divisor, coefficient2: POWER.addend, coefficient3: POWER.falling, coefficient5: POWER.linear,
  monster_rate: MONSTER.share, boss_rate: BOSS.share, monster_arr: MONSTER.split.join(), boss_arr: BOSS.split.join(),
})
