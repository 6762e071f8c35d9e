import { expect, test } from 'vitest'
import { Fight } from '#battle/fight/fight'
import type { TeamMember } from '#battle/fight/fightSetup'
import { monsterMembers } from '#battle/fight/monsterTeam'
import { ShapeType } from '#features/growth/outfit/shapeType.table'
import { TaskType } from '#features/profile/mission/taskType.table'
import { configHub, dataHub, managerHub } from '#hubs'
import { playingClient } from '#testing/testClient'

// The showcase is set up by requests, and a refused one changes nothing without a word: these tests notice.

/** Only an ultimate takes so much anger in one step. */
const ULTIMATE_DROP = 600

const greetings = new Set<unknown>()
const { after, lines } = await playingClient({
  onScreen: (_part, operation, [panelId]) => void (operation === 'addLoginOpenPanel' && greetings.add(panelId)),
})
const { heroInfoList: roster, selfPlayerInfo: self } = dataHub
const heroes = [...roster.getHeroInfoMap().values()]

test('it has all careers, a link, skins and reserve places, and two heroes in full gear', () => {
  expect(new Set(heroes.map(hero => hero.getCareer())).size).toBe(6)
  expect([roster.linkDataList.size, roster.reserveOpenPlaceList.length, heroes.filter(hero => hero.skinId).length]).toEqual([
    1, 2, 2,
  ])
  const dressed = heroes.filter(
    hero =>
      hero.artifactId &&
      hero.gemList.size === 4 &&
      hero.ringId1 &&
      hero.ringId2 &&
      hero.starPlatinaList.size >= 3 &&
      hero.getEquipLevel(1) > 1,
  )
  expect(dressed.map(hero => hero.isZhan)).toEqual([true, true])
})

test('its leader is dressed, and in a club', () => {
  for (const type of [ShapeType.leader, ShapeType.mount, ShapeType.wing])
    expect(dataHub.mountInfo.getItemInfo(type).getEquipItemInfo(1)).toBeTruthy()
  expect(dataHub.elfInfo.getItemInfo(3).getEquipInfoMapByPlace(1)).toBeTruthy()
  expect(dataHub.clubInfo.hasClub()).toBe(true)
})

test('something is claimed, and something waits', () => {
  const { handBookInfo, missionInfoList } = dataHub
  expect([handBookInfo.getCurrentIndexByType(1) > 0, handBookInfo.getRedState()]).toEqual([true, true])
  expect(configHub.taskTemplateList.getInfo(missionInfoList.getMainTaskItemInfo()!.taskId)?.preTaskId).toBeGreaterThan(0)
  expect(missionInfoList.getActiveInfoByType(TaskType.Achievement_Type)?.score).toBeGreaterThan(0)
})

test('one greeting at most joins the notice', () => {
  expect(greetings.size).toBeLessThanOrEqual(1)
})

test('its line-up wins the waves of its next gate, and uses ultimates there', () => {
  let members: TeamMember[] = roster.getBattleHeroIds().map((templateId, i) => {
    const { stage, starCount, propertys } = roster.getHeroItemInfo(templateId)!
    return { templateId, place: i + 1, stage, star: starCount, properties: propertys.map(({ id, value }) => [id, value]) }
  })
  let ultimates = 0
  for (const { monsterList } of self.nextGateTempList!) {
    const monsters = monsterMembers(
      monsterList.map(([id]) => id),
      self.currentGateId + 1,
    )
    const fight = new Fight({ own: { members }, enemy: { members: monsters }, seed: 1 })
    while (!fight.isOver()) {
      const before = fight.result().own.map(({ anger }) => anger)
      fight.step()
      ultimates += fight.result().own.filter(({ anger, isAlive }, i) => isAlive && before[i] - anger > ULTIMATE_DROP).length
    }
    const { isWin, own } = fight.result()
    expect(isWin).toBe(true)
    members = own.map(({ member, hp, anger }) => ({ ...member, hp, anger }))
  }
  expect(ultimates).toBeGreaterThan(0)
})

test('it is one request from its awakening', async () => {
  await after(() => managerHub.commonMessageSender.sendAwakenStage())
  expect([self.awakenStageCount, lines]).toEqual([1, []])
})
