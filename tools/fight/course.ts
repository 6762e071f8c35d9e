import type { MemberResult } from '#battle/fight/fightSetup'
import { FightStatistics } from '#battle/fight/fightStatistics'
import type { RoleInfo } from '#battle/fighter/roleInfo'
import type { SceneInfo } from '#battle/sceneInfo'
import { type SkillItem, SkillType } from '#battle/skill/skillItem'
import { EventType as E } from '#config/eventType.table'
import { configHub } from '#hubs'

const roleName = (templateId: number) => `${configHub.roleTemplateList.getInfo(templateId)?.name} (${templateId})`
const nameOf = (fighter: RoleInfo) => `${fighter.isEnemy ? 'enemy' : 'own'} ${roleName(fighter.templateId)}`

/** Records skills, ultimates, summons and deaths of a fight. Normal attacks are only counted in the statistics. */
export class Course extends FightStatistics {
  readonly lines: string[] = []
  private scene: SceneInfo | null = null

  watch(scene: SceneInfo): void {
    this.scene = scene
    scene.sceneObjList.on(E.Battle_Obj_Add, this, this.onFighterAdded)
  }

  note(event: string): void {
    this.lines.push(`${((this.scene?.battleTimeSec ?? 0) / 1000).toFixed(1).padStart(6)} s  ${event}`)
  }

  override attackAction(...[attacker, , skill, phase]: Parameters<FightStatistics['attackAction']>): void {
    if (phase === 0 && skill.skillType !== SkillType.normal) this.note(`${nameOf(attacker)} ${deed(skill)}`)
  }

  override bloodAction(...args: Parameters<FightStatistics['bloodAction']>): void {
    super.bloodAction(...args)
    const [target, , , applied] = args
    if (applied < 0 && target.getCurrentHp() <= 0) this.note(`${nameOf(target)} falls`)
  }

  override reserveEntered(reserve: RoleInfo): void {
    this.note(`${nameOf(reserve)} comes in`)
  }

  private onFighterAdded(fighter: RoleInfo): void {
    if (fighter.isCallMonster) this.note(`${nameOf(fighter)} is summoned`)
  }
}

const deed = (skill: SkillItem) => `uses ${skill.getIsUltimate() ? 'its ultimate ' : ''}${skill.template.name} (${skill.id})`

/** A table for one side. The name is in the last column, since its characters are twice as wide. */
export function statisticsOf(side: string, results: readonly MemberResult[]): string[] {
  const row = (cells: readonly (string | number)[], name: string) =>
    `${cells.map(cell => String(typeof cell === 'number' ? Math.round(cell) : cell).padStart(13)).join('')}  ${name}`
  return [
    '',
    row(['dealt', 'taken', 'healed', 'HP left', 'of'], side),
    ...results.map(({ hurtValue, behitValue, cureValue, hp, totalHp, member }) =>
      row([hurtValue, behitValue, cureValue, hp, totalHp], roleName(member.templateId)),
    ),
  ]
}
