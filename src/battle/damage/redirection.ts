import { SceneConst as S } from '#config/battle/sceneConst.table'
import { SECOND_MS } from '#core/time/durations'
import type { RoleInfo } from '../fighter/roleInfo'
import { shareOf, WHOLE } from '../shares'
import { doAngerAction } from './anger'
import { lasting } from './entries'

// Every rule here takes a damage (below 0) that has passed the shields, and answers what the target still takes.

/** The fighters that have already passed an amount on. It is never passed back to them, or it would go round for ever. */
export type Chain = readonly RoleInfo[]
export const NO_CHAIN: Chain = []

/** Anger replacement counts the damage in tenths of total HP. */
const REPLACED_STEPS = 10

function passOn(hurt: number, from: RoleInfo, to: RoleInfo, source: RoleInfo, chain: Chain): void {
  to.changeHp(hurt, source, { chain: [...chain, from], noRedirect: true })
}

const releasersOf = (holder: RoleInfo, code: number) =>
  holder.buffInfo.getBuffByPropertyType(code).map(buff => buff.getReleaser())

/** A damage that could only be passed back to where it came from stays with the target. */
function translate(target: RoleInfo, hurt: number, chain: Chain): number {
  const entry = lasting(target, S.buff_effect_translate_hurt)[0]
  if (!entry) return hurt
  const releasers = releasersOf(target, S.buff_effect_translate_hurt)
  const takers = releasers.filter(releaser => !releaser || !chain.includes(releaser))
  if (takers.length === 0 && releasers.length > 0) return hurt
  for (const taker of takers)
    if (taker && !taker.getIsLowCombat()) passOn(shareOf(hurt, entry.rate), target, taker, target, chain)
  return 0
}

function replaceByAnger(target: RoleInfo, hurt: number): number {
  const now = target.sceneInfo.battleTimeSec
  for (const { leastHurt, angerPerStep, mostAnger, pause } of lasting(target, S.skill_effect_enegy_replace_hurt)) {
    const total = target.getTotalHp()
    if (-hurt * WHOLE < leastHurt * total || now - target.lastEnegyReplaceHurtTime < pause) continue
    target.lastEnegyReplaceHurtTime = now
    doAngerAction(target, -Math.min(mostAnger, Math.floor((-hurt * REPLACED_STEPS * angerPerStep) / total)))
    return 0
  }
  return hurt
}

/** Hands the damage to the releasers of translation buffs, or pays it with anger. */
export function checkAntiAllHurtAt(target: RoleInfo, hurt: number, chain = NO_CHAIN): number {
  const left = translate(target, hurt, chain)
  return left < 0 ? replaceByAnger(target, left) : left
}

/** Splits an amount into one part a second; the last part takes the remainder. */
function queueBleeding(target: RoleInfo, source: RoleInfo, amount: number, duration: number): void {
  const parts = Math.ceil(duration / SECOND_MS)
  const part = Math.max(1, Math.floor(amount / parts))
  const now = target.sceneInfo.battleTimeSec
  let left = amount
  for (let index = 0; index < parts && left > 0; index++) {
    const size = index === parts - 1 ? left : Math.min(part, left)
    target.delayActiveBloodList ??= []
    target.delayActiveBloodList.push({ attackId: source.objId, showTime: now + index * SECOND_MS, blood: -size })
    left -= size
  }
}

/** Defers shares of the damage, which the target's AI applies later. At least 1 lands at once. */
function checkBloodByDelayActive(target: RoleInfo, hurt: number, source: RoleInfo | null): number {
  if (!source || source === target) return hurt
  let left = hurt
  for (const { rate, time } of lasting(target, S.skill_effect_save_percent_hurt_in_seconds)) {
    if (left >= 0) break
    const deferred = Math.abs(shareOf(left, rate))
    queueBleeding(target, source, deferred, time)
    left += deferred
  }
  return left === 0 ? -1 : left
}

/** The releasers of injury buffs take their shares of the damage. The target keeps at least 1. */
function checkPortionHurtAt(target: RoleInfo, hurt: number, source: RoleInfo | null): number {
  if (!source || source === target || target.injuryBuffList.length === 0) return hurt
  let left = hurt
  // A share can kill its taker, whose death can end buffs of this list.
  for (const [, releaserId, rate] of [...target.injuryBuffList]) {
    const releaser = target.sceneInfo.getAttackableInfo(releaserId)
    if (!releaser || releaser.getIsLowCombat()) continue
    const kept = Math.min(-1, left - Math.min(-1, shareOf(left, rate)))
    passOn(left - kept, target, releaser, source, NO_CHAIN)
    left = kept
  }
  return left
}

/** Linked fighters take a share on top of what the target takes. */
function checkTranstHurtToOther(target: RoleInfo, hurt: number): number {
  const entry = lasting(target, S.skill_effect_share_hurt_link)[0]
  if (!entry || target.getIsDead()) return hurt
  for (const partner of releasersOf(target, S.skill_effect_share_hurt_link)) {
    if (partner && !partner.getIsDead()) passOn(shareOf(hurt, entry.rate), target, partner, target, NO_CHAIN)
  }
  return hurt
}

/** Delays or shares the damage. A share that was passed on skips these rules (`noRedirect`). */
export function redirect(target: RoleInfo, hurt: number, source: RoleInfo | null): number {
  let left = checkBloodByDelayActive(target, hurt, source)
  if (left < 0) left = checkPortionHurtAt(target, left, source)
  return left < 0 ? checkTranstHurtToOther(target, left) : left
}
