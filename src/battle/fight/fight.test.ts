import { beforeAll, describe, expect, test } from 'vitest'
import { SceneConst as S } from '#config/battle/sceneConst.table'
import { PropertyId as P } from '#config/properties/propertyId.table'
import { configHub } from '#hubs'
import { publishTables } from '#server/tables'
import { sampleFile } from '#server/testing'
import { effect, mainTarget, phases } from '#testing/battleCodes'
import { sampleTeam } from '#testing/sampleTeams'
import { skillRow, testBattle } from '#testing/testBattle'
import { Fight, runFight } from './fight'
import type { FightResult, TeamMember } from './fightSetup'
import { monsterMembers } from './monsterTeam'

describe('made-up fighters', () => {
  const IDLE = 1
  const STRIKER = 2
  const SUMMONER = 3
  const SUMMON = 4
  const member = (templateId: number, place: number, more: Partial<TeamMember> = {}): TeamMember => ({
    templateId,
    place,
    stage: 0,
    star: 0,
    // A hit deals 1000 * 1000 / (1000 + 5 * 200) = 500.
    properties: [
      [P.attack, 1000],
      [P.defence, 200],
      [P.hp, 1000],
    ],
    ...more,
  })
  const fight = (own: TeamMember[], enemy: TeamMember[]) =>
    runFight({ own: { members: own }, enemy: { members: enemy }, seed: 1 })

  beforeAll(() => {
    const atMain = { attackDis: 2000, targetType: `1|${S.target_select_type_ignore}` }
    testBattle({
      roles: [
        { id: STRIKER, skillList: '1' },
        { id: SUMMONER, skillList: '2' },
        { id: SUMMON, skillList: '1', propertys: `${P.inheritProperty},0,10000` },
      ],
      skills: [
        skillRow(1, {
          ...atMain,
          ...mainTarget('enemy'),
          cd: 1000,
          skillEffect: phases(effect('hurt_coffient', { coefficient: 10000 })),
        }),
        skillRow(2, {
          ...atMain,
          ...mainTarget('self'),
          cd: 100000,
          skillEffect: phases(effect('create_monster_at_targetpoint', { role: SUMMON, count: 1, most: 1 })),
        }),
      ],
    })
  })

  test('each death brings in the next reserve, and the statistics add up', () => {
    const { isWin, isTimeUp, own, enemy } = fight(
      [member(STRIKER, 1)],
      [member(IDLE, 7), member(IDLE, 2, { hp: 500 }), member(IDLE, 6)],
    )
    expect([isWin, isTimeUp]).toEqual([true, false])
    expect(own[0]).toMatchObject({ hurtValue: 2500, behitValue: 0, hp: 1000, isAlive: true })
    expect(enemy.map(fighter => [fighter.behitValue, fighter.hp, fighter.totalHp, fighter.isAlive])).toEqual([
      [1000, 0, 1000, false],
      [500, 0, 1000, false],
      [1000, 0, 1000, false],
    ])
  })

  test('a summon has the power of its side, and its damage counts for its summoner', () => {
    expect(fight([member(SUMMONER, 1)], [member(IDLE, 1)]).own[0].hurtValue).toBe(1000)
  })

  test('an undecided fight is lost at 90 s; HP and anger stay as they were given', () => {
    const result = fight([member(IDLE, 1, { hp: 300, anger: 250 }), member(IDLE, 6)], [member(IDLE, 1)])
    expect(result).toMatchObject({ isWin: false, isTimeUp: true, time: 90000 })
    expect(result.own.map(fighter => [fighter.hp, fighter.anger, fighter.isAlive])).toEqual([
      [300, 250, true],
      [1000, 0, true],
    ])
  })

  test('who has fallen or is in no table takes no part, a team of reserves still fights, and an empty one has lost', () => {
    const { isWin, own } = fight([member(STRIKER, 1, { hp: 0 }), member(99, 2), member(STRIKER, 6)], [member(IDLE, 1)])
    expect([isWin, ...own.map(fighter => fighter.hurtValue)]).toEqual([true, 0, 0, 1000])
    expect(fight([], [member(IDLE, 1)])).toMatchObject({ isWin: false, isTimeUp: false, time: 0 })
  })
})

describe('sample heroes', () => {
  beforeAll(async () => publishTables(await sampleFile()))

  const heroes = () => configHub.roleTemplateList.getBagList()
  const elves = () => configHub.elfTemplateList.getList().map(row => row.id)
  const members = ({ own, enemy }: FightResult) => [...own, ...enemy]

  test('every hero fights to an end, with sound values in every step', () => {
    const roles = heroes()
    for (let first = 0; first < roles.length; first += 6) {
      // Neighbours in the table share a career, and two teams of healers would outlast the time.
      const team = (from: number) => Array.from({ length: 6 }, (_, i) => roles[((from + i) * 11) % roles.length])
      const fight = new Fight({
        own: sampleTeam(team(first), elves().slice(0, 3)),
        enemy: sampleTeam(team(first + 6)),
        seed: first,
        // Two teams of tanks need longer than a real fight may last.
        timeLimit: 300_000,
      })
      while (!fight.isOver()) {
        fight.step()
        const unsound = fight.scene.sceneObjList.getAllList().find(fighter => {
          const hp = fighter.getCurrentHp()
          const isHpSound = fighter.isElf || (hp >= (fighter.getIsLowCombat() ? 0 : 1) && hp <= fighter.getTotalHp())
          return !isHpSound || !Number.isFinite(fighter.position.x + fighter.position.z + fighter.getAnger())
        })
        expect(unsound?.templateId).toBeUndefined()
      }
      const result = fight.result()
      expect(result.isTimeUp).toBe(false)
      expect(members(result).some(fighter => fighter.hurtValue > 0)).toBe(true)
    }
  })

  test('one seed gives one fight, another seed another', () => {
    const setup = { own: sampleTeam(heroes().slice(0, 7), elves().slice(0, 2)), enemy: sampleTeam(heroes().slice(7, 14)) }
    const [first, again, other] = [1, 1, 2].map(seed => runFight({ ...setup, seed }))
    expect(again).toEqual(first)
    expect(other).not.toEqual(first)
  })

  test('five heroes beat the monsters of the first gate', () => {
    const enemy = { members: monsterMembers([configHub.monsterTemplateList.getAll()[0].id]) }
    expect(runFight({ own: sampleTeam(heroes().slice(0, 5)), enemy, seed: 1 }).isWin).toBe(true)
  })
})
