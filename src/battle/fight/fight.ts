/*
 * Builds a scene from the set-up, puts both teams into it, and moves it on in fixed steps until a
 * side has no survivor or the time is up. `run` only repeats `step`, so a caller may also step by
 * itself and ask for `result` at any moment. The member results are made once: the statistics add
 * damage and healing to them during the fight, and `result` fills in HP, anger and survival on the
 * same objects, so an earlier result changes with a later one.
 */
import { SceneConst as S } from '#config/battle/sceneConst.table'
import { EventType as E } from '#config/eventType.table'
import { SERVER_BATTLE } from '../battleSettings'
import { FIELD_PLACES } from '../field/fighterRecord'
import { Side } from '../field/sides'
import type { RoleInfo } from '../fighter/roleInfo'
import { SceneInfo } from '../sceneInfo'
import type { FightResult, FightSetup, MemberResult, Team, TeamMember } from './fightSetup'
import { FightStatistics } from './fightStatistics'

/** Milliseconds of one step. */
export const FIGHT_STEP = 33

/**
 * Two teams fight without a screen. One set-up always gives one fight, to the last hit point.
 * After construction all fighters are in place and nothing has happened yet, so a recorder can note the start and listen.
 */
export class Fight {
  readonly scene: SceneInfo
  readonly own: readonly MemberResult[]
  readonly enemy: readonly MemberResult[]
  private readonly timeLimit: number

  constructor(
    private readonly setup: FightSetup,
    private readonly statistics = new FightStatistics(),
  ) {
    this.scene = new SceneInfo(SERVER_BATTLE, setup.seed)
    this.timeLimit = setup.timeLimit ?? S.WAVE_TIME2
    const list = this.scene.sceneObjList
    // Must come before the teams are created: the listener gives each added fighter the power of
    // its side.
    list.on(E.Battle_Obj_Add, this, this.onFighterAdded)
    this.own = this.createTeam(setup.own, Side.own)
    this.enemy = this.createTeam(setup.enemy, Side.enemy)
    list.createElfList(setup.own.elves ?? null, Side.own)
    list.createElfList(setup.enemy.elves ?? null, Side.enemy)
    this.scene.observer = statistics
  }

  /** Runs what is left of the fight. */
  run(): FightResult {
    while (!this.isOver()) this.step()
    return this.result()
  }

  /**
   * The first call also starts the fight, before any time passes.
   */
  step(): void {
    const { scene } = this
    if (!scene.isBattleFighting) this.start()
    scene.step(FIGHT_STEP)
    scene.sceneAoeList.updateLifeTime()
    scene.sceneObjList.updateLifeTime()
  }

  /**
   * Asked between steps, so the time can pass the limit by part of a step; `result` cuts that off.
   */
  isOver(): boolean {
    return this.isDecided() || this.scene.battleTimeSec >= this.timeLimit
  }

  /** How the fight stands now. */
  result(): FightResult {
    const { own, enemy } = this
    const list = this.scene.sceneObjList
    for (const result of [...own, ...enemy]) {
      const fighter = list.getVideoObj(result.objId)
      result.isAlive = fighter !== null && !fighter.getIsDead()
      result.hp = fighter?.getCurrentHp() ?? 0
      result.totalHp = fighter?.getBaseTotalHp() ?? result.totalHp
      result.anger = result.isAlive && fighter ? fighter.getAnger() : 0
    }
    // If both sides fall in the same step, `isWin` and `isTimeUp` are both false. A fight decided
    // in the very step that reaches the limit does not count as timed out.
    return {
      isWin: list.hasSurvivor(Side.own) && !list.hasSurvivor(Side.enemy),
      isTimeUp: this.isOver() && !this.isDecided(),
      time: Math.min(this.scene.battleTimeSec, this.timeLimit),
      own,
      enemy,
    }
  }

  private isDecided(): boolean {
    const list = this.scene.sceneObjList
    return !list.hasSurvivor(Side.own) || !list.hasSurvivor(Side.enemy)
  }

  /**
   * Every fighter is resumed before the first entrance skill is used, so no such skill meets a
   * fighter that is still waiting.
   */
  private start(): void {
    const { scene } = this
    const fighters = scene.sceneObjList.getAllList()
    scene.isBattleFighting = true
    scene.buffController.start()
    for (const fighter of fighters) fighter.resumeFight()
    for (const fighter of fighters) if (!fighter.isElf) fighter.useSkillByInScene()
  }

  /**
   * Creates in order of place, because `createHero` must know whether somebody is on the field
   * before it handles a reserve. The results go back in the order of the set-up: places 7 and 2
   * are created as 2, 7 and returned as 7, 2.
   */
  private createTeam({ members }: Team, isEnemy: boolean): MemberResult[] {
    const byPlace = members.toSorted((a, b) => a.place - b.place)
    const results = new Map(byPlace.map(member => [member, this.createMember(member, isEnemy)]))
    return members.map(member => results.get(member)!)
  }

  private createMember(member: TeamMember, isEnemy: boolean): MemberResult {
    const hero = member.hp === undefined || member.hp > 0 ? this.createHero(member, isEnemy) : null
    const result = {
      member,
      objId: hero?.objId ?? 0,
      hurtValue: 0,
      behitValue: 0,
      cureValue: 0,
      hp: hero?.getCurrentHp() ?? 0,
      totalHp: hero?.getTotalHp() ?? 0,
      anger: hero?.getAnger() ?? 0,
      isAlive: hero !== null,
    }
    // Members without a fighter all have id 0, so they are not registered.
    if (hero) this.statistics.addMember(result)
    return result
  }

  private createHero(member: TeamMember, isEnemy: boolean): RoleInfo {
    const list = this.scene.sceneObjList
    // Reserves enter only when a fighter dies, so a team with nobody on the field starts with its first reserve.
    const place = member.place > FIELD_PLACES && !list.hasSurvivor(isEnemy) ? 1 : member.place
    const hero = list.createHero({ ...member, place, fight: 1 }, isEnemy)
    // Rounding up keeps a small share above 0: half of 1001 gives 501. A share of 0 counts as left
    // out and leaves the HP as created.
    if (member.hp !== undefined) hero.setCurHp(member.hp)
    else if (member.hpShare) hero.setCurHp(Math.ceil(hero.getTotalHp() * member.hpShare))
    hero.setAngerUpdate(member.anger ?? 0)
    if (place > FIELD_PLACES) {
      list.setVideoYubeiObj(hero)
      return hero
    }
    // Places count from 1, so place 0 finds no slot and throws.
    const slot = (isEnemy ? list.battleEnemyPosList : list.battleSelfPosList)[place - 1]
    if (!slot) throw new Error(`There is no place ${place}`)
    hero.setPosition(slot.x, slot.y)
    list.addObj(hero)
    return hero
  }

  private onFighterAdded(fighter: RoleInfo): void {
    // Replaces the 1 given at creation; a power of 0 or none becomes 1.
    fighter.fight = (fighter.isEnemy ? this.setup.enemy : this.setup.own).power || 1
    if (fighter.isCallMonster) this.statistics.addSummon(fighter)
  }
}

export const runFight = (setup: FightSetup): FightResult => new Fight(setup).run()
