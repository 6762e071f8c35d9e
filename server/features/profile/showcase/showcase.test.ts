import { expect, test } from 'vitest'
import { GateRun } from '#battle/stage/gateRun'
import { ActivityTypeId } from '#features/activities/week/activityTypeId.table'
import { ShapeType } from '#features/growth/outfit/shapeType.table'
import { TaskType } from '#features/profile/mission/taskType.table'
import { configHub, dataHub, managerHub } from '#hubs'
import { playerTeam } from '#state/playerTeam'
import { watchSkills } from '#testing/gateTeams'
import { playingClient } from '#testing/testClient'

// The showcase is set up by requests, and a refused one changes nothing without a word: these tests notice.

const greetings = new Set<unknown>()
const { after, lines } = await playingClient({
  onScreen: (_part, operation, [panelId]) => void (operation === 'addLoginOpenPanel' && greetings.add(panelId)),
})
const { heroInfoList: roster, selfPlayerInfo: self } = dataHub
const heroes = [...roster.getHeroInfoMap().values()]

test('the showcase account has all careers, a link and skins, and two heroes in full gear', () => {
  expect(new Set(heroes.map(hero => hero.getCareer())).size).toBe(6)
  expect([roster.linkDataList.size, heroes.filter(hero => hero.skinId).length]).toEqual([1, 2])
  const dressed = heroes.filter(
    hero =>
      hero.artifactId &&
      hero.gemList.length === 4 &&
      hero.ringId1 &&
      hero.ringId2 &&
      hero.starPlatinaList.size >= 3 &&
      hero.getEquipLevel(1) > 1,
  )
  expect(dressed.map(hero => hero.isZhan)).toEqual([true, true])
})

test('the leader of the showcase account wears gear and is in a club', () => {
  for (const type of [ShapeType.leader, ShapeType.mount, ShapeType.wing])
    expect(dataHub.mountInfo.getItemInfo(type).getEquipItemInfo(1)).toBeTruthy()
  expect(dataHub.elfInfo.getItemInfo(3).getEquipInfoMapByPlace(1)).toBeTruthy()
  expect(dataHub.clubInfo.hasClub()).toBe(true)
})

test('the showcase account has claimed some awards of the handbook and of tasks, and others wait', () => {
  const { handBookInfo, missionInfoList } = dataHub
  expect([handBookInfo.getCurrentIndexByType(1) > 0, handBookInfo.getRedState()]).toEqual([true, true])
  expect(configHub.taskTemplateList.getInfo(missionInfoList.getMainTaskItemInfo()!.taskId)?.preTaskId).toBeGreaterThan(0)
  expect(missionInfoList.getActiveInfoByType(TaskType.Achievement_Type)?.score).toBeGreaterThan(0)
})

test('the showcase account has begun its modes and passes', () => {
  expect(dataHub.leaderCopyInfo.leftLiveCount).toBe(5)
  expect(dataHub.islandwarInfo.myScore).toBeGreaterThan(0)
  expect(dataHub.progressAwardInfo.canGetReward(ActivityTypeId.ProgressAward_ZhengTu)).toBe(true)
})

test('after the log-in, at most one panel greets the showcase account', () => {
  expect(greetings.size).toBeLessThanOrEqual(1)
})

test('the team of the showcase account wins its next gates, and uses ultimates there', () => {
  const run = new GateRun(1)
  const { ultimates } = watchSkills(run.scene)
  const outcomes = Array.from({ length: 10 }, (_, i) => run.fight(self.currentGateId + 1 + i, playerTeam()))
  expect(outcomes).toEqual(Array(10).fill('won'))
  expect(ultimates().length).toBeGreaterThanOrEqual(10)
})

test('one request awakens the showcase account, which then has reserve places', async () => {
  expect(roster.reserveOpenPlaceList).toEqual([])
  await after(() => managerHub.commonMessageSender.sendAwakenStage())
  expect([self.awakenStageCount, roster.reserveOpenPlaceList, lines]).toEqual([1, [6, 7], []])
})
