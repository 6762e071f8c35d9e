import { SceneConst as S } from '#config/battle/sceneConst.table'
import { type Point2, Vector2MoveTowards } from '#core/math/geometry'
import { groundOf } from '../field/fighterAreas'
import type { RoleInfo } from '../fighter/roleInfo'
import { UNIT } from '../shares'
import type { SkillItem } from '../skill/skillItem'

/** First number of `fixPosData` when the skill gives its own depth band. */
const OWN_BAND = 2
/** A walk that only changes depth still faces the target by going this far toward it. */
const LEAST_STEP = 0.01
/** Positions are held to thousandths, so a fighter that walked into reach can stand this far outside it. */
const ROUNDING = 0.001

/** A point at the skill's reach from the target, at a random depth within the band; in x no farther off than the fighter is. */
function bandPoint(fighter: RoleInfo, target: RoleInfo, reach: number, low: number, high: number): Point2 {
  const from = fighter.position
  const aim = target.position
  const depth = low + fighter.sceneInfo.random() * (high - low)
  const across = Math.sqrt(Math.max(0, reach * reach - depth * depth))
  const y = from.z < aim.z ? aim.z - depth : aim.z + depth
  if (from.x < aim.x) return { x: aim.x - across < from.x ? from.x + LEAST_STEP : aim.x - across, y }
  return { x: aim.x + across > from.x ? from.x - LEAST_STEP : aim.x + across, y }
}

/** Where the fighter has to walk to use the skill on the target; null when it can do so from where it stands. */
export function getAttackPoint(fighter: RoleInfo, target: RoleInfo, skill: SkillItem): Point2 | null {
  const reach = skill.getAttackDis()
  const band = skill.template.fixPosData
  if (band.length > 0) {
    const low = band[0] === OWN_BAND ? band[1] / UNIT : S.Min_Attack_Y
    const high = band[0] === OWN_BAND ? band[2] / UNIT : S.Max_Attack_Y
    if (Math.abs(fighter.position.z - target.position.z) > high + ROUNDING) return bandPoint(fighter, target, reach, low, high)
  }
  return fighter.distanceTo(target) > reach + ROUNDING ? Vector2MoveTowards(groundOf(target), groundOf(fighter), reach) : null
}
