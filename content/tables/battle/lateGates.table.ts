import { MainBattleTemplateInfo } from '#config/gates/mainBattleTemplateList'
import { grid } from '../sample'
import { BOSS, FINAL_GATE, LAST_GATE, MONSTER, POWER } from './stages'

/**
 * Time away and skips pass gates down to this share of their power, in thousandths. A real fight is often won with less, so
 * that whoever comes back has something to win.
 */
const PASSED_UNFOUGHT = 850

// Gates after the last one with a row of its own.
export default grid(MainBattleTemplateInfo, ['min_gate', 'max_gate', 'coefficient4'], [
  [LAST_GATE + 1, FINAL_GATE, PASSED_UNFOUGHT],
], {
  coefficient1: POWER.divisor, coefficient2: POWER.addend, coefficient3: POWER.falling, coefficient5: POWER.linear,
  monster_rate: MONSTER.share, boss_rate: BOSS.share, monster_arr: MONSTER.split.join(), boss_arr: BOSS.split.join(),
})
