import type { RoleInfo } from '#battle/fighter/roleInfo'
import { SkillController } from '#battle/skill/skillController'
import type { SkillItem } from '#battle/skill/skillItem'

export const skillOf = (fighter: RoleInfo, id: number): SkillItem => fighter.skillInfo!.getSkill(id)!

/** A skill controller that is independent of the two used by the fighter's AI. */
export function controllerOf(fighter: RoleInfo): SkillController {
  const controller = new SkillController()
  controller.setInfo(fighter)
  return controller
}

/** Starts a skill at the fighter's position, ignoring cool-down and cost. */
export function cast(fighter: RoleInfo, id: number, main?: RoleInfo): SkillController {
  const controller = controllerOf(fighter)
  controller.useSkill(main?.objId ?? 0, skillOf(fighter, id))
  return controller
}

export function giveBuff(holder: RoleInfo, buffId: number, releaser = holder): void {
  holder.sceneInfo.buffController.addBuffToRole(releaser, holder.objId, buffId)
}

export const buffsOf = (fighter: RoleInfo): unknown[] => fighter.buffInfo.getBuffList().map(buff => buff.buffTemplateId)

/** A long buff that rises by one level each time it is applied. */
export const buffRow = (id: number, more: object = {}) => ({
  id,
  activeTotalTime: 60000,
  activeTimespan: 60000,
  mergeType: 4,
  mergeUpdateBuffId: id + 1,
  mergeDownbuffid: id - 1,
  ...more,
})

/** The buff in `stateRows` that gives this buff state. */
export const stateBuff = (state: number): number => (500 + state) * 100 + 1

export const stateRows = (states: number[], ...others: ReturnType<typeof buffRow>[]) => ({
  buffs: [...states.map(state => buffRow(stateBuff(state), { buffStateId: state })), ...others],
  buffStates: states.map(state => ({ id: state, states: String(state) })),
})
