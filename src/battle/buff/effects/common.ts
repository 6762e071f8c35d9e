import type { EffectRules, RuleFile } from '#config/battle/effectValues'
import { matesAndSummonsOf } from '../../field/sides'
import type { EffectEntry } from '../../fighter/propertyData'
import type { RoleInfo } from '../../fighter/roleInfo'
import type { BuffItemInfo } from '../buffItemInfo'

export type BuffRules<File extends RuleFile, Result = void> = EffectRules<File, [holder: RoleInfo, buff: BuffItemInfo], Result>

/** Source 0 of an entry is the holder; any other is the releaser, who may have left. */
export const sourceOf = (source: number | undefined, holder: RoleInfo, buff: BuffItemInfo): RoleInfo | null =>
  source ? buff.getReleaser() : holder

/** Takes back what the buff has computed so far and applies these entries in its place. */
export function setDynamicList(holder: RoleInfo, buff: BuffItemInfo, entries: readonly EffectEntry[]): void {
  holder.getPropertys().takeBackBuffEntries(buff.dynamicList)
  buff.dynamicList = entries
  holder.getPropertys().addBuffEntries(entries)
}

/** Uses a skill of the user, when it has that skill, as a passive skill on the target. */
export function useOwnSkill(user: RoleInfo | null, skillId: number, target: RoleInfo): void {
  const skill = user?.skillInfo?.getSkill(skillId)
  if (skill) user?.stateController.useSkillByPassive(skill, target)
}

/** The fighters of the holder's side that it has summoned and that are not dead. */
export const summonsOf = (holder: RoleInfo): RoleInfo[] =>
  matesAndSummonsOf(holder).filter(mate => mate.callerId === holder.objId)
