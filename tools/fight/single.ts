import { Fight } from '#battle/fight/fight'
import type { MemberResult } from '#battle/fight/fightSetup'
import type { RoleInfo } from '#battle/fighter/roleInfo'
import { GateRun } from '#battle/stage/gateRun'
import type { StageTeam } from '#battle/stage/stageTeam'
import { EventType as E } from '#config/eventType.table'
import { FINAL_GATE } from '#content/tables/battle/stages'
import { configHub } from '#hubs'
import { FIRST_HEROES, heroesAtGate, teamAtGate } from '#testing/gateTeams'
import { Course, statisticsOf } from './course'

interface FightOptions {
  readonly seed: number
  /** Heroes of the player's side. Without them, the leader fights alone in gate 1. */
  readonly heroes?: readonly number[]
  /** The power of the player's side as a share of the gate's power. */
  readonly share?: number
  readonly elves?: readonly number[]
  readonly food?: number
}

const MOST_HEROES = 10
/** For a fight between two line-ups, the heroes have the levels of this gate, at which they have all their skills. */
const DUEL_GATE = 100

function check({ elves = [], food }: FightOptions, ...lineups: (readonly number[])[]): void {
  if (lineups.some(lineup => lineup.length > MOST_HEROES)) throw new Error(`A line-up has at most ${MOST_HEROES} heroes`)
  for (const id of elves) if (!configHub.elfTemplateList.getTemp(id)) throw new Error(`There is no elf ${id}`)
  if (food !== undefined && !configHub.gourmetSupplyTemplateList.getItem(food)) throw new Error(`There is no food ${food}`)
}

/** A gate that records its course and the statistics of all fighters. */
class ToldRun extends GateRun {
  readonly course = new Course()
  readonly own: MemberResult[] = []
  readonly enemy: MemberResult[] = []

  constructor(seed: number) {
    super(seed)
    this.scene.observer = this.course
    this.course.watch(this.scene)
    this.scene.sceneObjList.on(E.Battle_Obj_Add, this, this.enrol)
  }

  override teamArrived(): void {
    this.course.note(`wave 1 of ${this.loop.waveCount}`)
  }

  override movesOn(wavePlace: number): void {
    this.course.note(`wave ${wavePlace} of ${this.loop.waveCount}`)
  }

  override finish() {
    const outcome = super.finish()
    for (const result of [...this.own, ...this.enemy]) result.hp = this.scene.getAttackableInfo(result.objId)?.getCurrentHp() ?? 0
    return outcome
  }

  private enrol(fighter: RoleInfo): void {
    if (fighter.isCallMonster) this.course.addSummon(fighter)
    if (fighter.isCallMonster || fighter.isElf) return
    const { objId, templateId, place, stage, star } = fighter
    const totalHp = fighter.getTotalHp()
    const member = { templateId, place, stage, star, properties: [] }
    const result = { member, objId, hurtValue: 0, behitValue: 0, cureValue: 0, hp: totalHp, totalHp, anger: 0, isAlive: true }
    this.course.addMember(result)
    const side = fighter.isEnemy ? this.enemy : this.own
    side.push(result)
  }
}

/** The course and statistics of a gate, as lines of text. */
export function fightGate(gate: number, options: FightOptions): string[] {
  const { seed, heroes = gate === 1 ? [] : FIRST_HEROES, share, elves, food } = options
  if (!Number.isInteger(gate) || gate < 1 || gate > FINAL_GATE)
    throw new Error(`There is no gate ${gate}: gates are 1 to ${FINAL_GATE}`)
  check(options, heroes)
  const team: StageTeam = {
    ...teamAtGate(gate, heroes, share),
    elves,
    food: food ? configHub.gourmetSupplyTemplateList.getItem(food) : null,
  }
  const run = new ToldRun(seed)
  const outcome = run.fight(gate, team)
  run.course.note(`gate ${gate} ${outcome}${run.taps > 0 ? ` after ${run.taps} taps` : ''}`)
  return [...run.course.lines, ...statisticsOf('own', run.own), ...statisticsOf('enemy', run.enemy)]
}

/** The same for a fight between two line-ups, with the server's rules. */
export function fightLineups(heroes: readonly number[], rivals: readonly number[], options: FightOptions): string[] {
  check(options, heroes, rivals)
  const course = new Course()
  const fight = new Fight(
    {
      own: { members: heroesAtGate(DUEL_GATE, heroes, options.share), elves: options.elves },
      enemy: { members: heroesAtGate(DUEL_GATE, rivals) },
      seed: options.seed,
    },
    course,
  )
  course.watch(fight.scene)
  const result = fight.run()
  course.note(result.isWin ? 'won' : result.isTimeUp ? 'lost on time' : 'lost')
  return [...course.lines, ...statisticsOf('own', result.own), ...statisticsOf('enemy', result.enemy)]
}
