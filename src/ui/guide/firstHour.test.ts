import { expect, test } from 'vitest'
import { ConditionType } from '#config/defines/conditionType.table'
import { GuideGroup } from '#config/guide/guideGroup.table'
import { GuideStep } from '#config/guide/guideStep.table'
import { platform } from '#core/platform'
import { MINUTE_MS, SECOND_MS } from '#core/time/durations'
import { ArenaBattleRequest } from '#features/ladders/arena/messages'
import { configHub, dataHub, managerHub } from '#hubs'
import { replaysOf } from '#server/features/fights/fights'
import { RECRUITS } from '#server/features/home/gates'
import { NewPlayer } from '#testing/screen/newPlayer'
import { screenClient } from '#testing/screenClient'

const HOUR = 60 * MINUTE_MS
const LONGEST_WAIT = 5 * MINUTE_MS

test('a new player is led to the end of the guide, and never waits long in the first hour', async () => {
  const client = await screenClient({ account: 'new', guide: true })
  client.frameMs = 50
  const began = platform.frame.realNow
  const time = () => platform.frame.realNow - began
  const { selfPlayerInfo: self, heroInfoList } = dataHub
  const { newlyGuideManager: guide, moduleControllers } = managerHub

  const shownSteps = new Set<number>()
  let firstFight = Number.POSITIVE_INFINITY
  let firstDraw = Number.POSITIVE_INFINITY
  client.services.frame.add(() => {
    const id = guide.getGuideTemp()?.id
    if (id) shownSteps.add(id)
    if (moduleControllers.gateSceneController!.sceneInfo.isBattleFighting) firstFight = Math.min(firstFight, time())
    if (id === GuideStep.New_Hero_Close && client.isOpen('newHeroGetPanel')) firstDraw = Math.min(firstDraw, time())
  })

  // `news` counts lessons and heroes. The guide is over when its last lesson has ended.
  const isOver = () => self.passGuideType.includes(GuideGroup.last) && !guide.getGuideTemp()
  const gate = { value: 0, since: 0 }
  const news = { value: 0, since: 0 }
  const player = new NewPlayer(client)
  while (time() < HOUR || !isOver()) {
    await player.turn()
    const count = self.passGuideType.length + heroInfoList.getHeroInfoMap().size
    if (count !== news.value) Object.assign(news, { value: count, since: time() })
    if (self.currentGateId !== gate.value) Object.assign(gate, { value: self.currentGateId, since: time() })
    const where = `after gate ${gate.value}, in minute ${Math.ceil(time() / MINUTE_MS)}, on ${client.panels[0]}`
    const patience = time() < HOUR ? LONGEST_WAIT : 3 * LONGEST_WAIT
    expect(time() - gate.since, `held ${where}`).toBeLessThanOrEqual(patience)
    expect(time() - news.since, `nothing new ${where}`).toBeLessThanOrEqual(patience)
  }

  expect(firstFight).toBeLessThanOrEqual(30 * SECOND_MS)
  expect(firstDraw).toBeLessThanOrEqual(5 * MINUTE_MS)
  // No lesson broke off.
  const { guideTemplateList: table } = configHub
  const shownTypes = [table.NEWLY_OPEN, table.NEWLY_DIALOG]
  const expected = table.getAll().filter(step => shownTypes.includes(step.type) && step.content)
  const missed = expected.filter(step => !shownSteps.has(step.id))
  expect(missed.map(step => `${step.sysName} ${step.id}`)).toEqual([])
  // A lesson would close the window with the gift for a new role, and the screen of a new hero.
  const gift = configHub.conditionTemplateList.getValueNumber(ConditionType.Create_Role_Gift_Show)
  const busy = [gift, gift + 1, ...Object.keys(RECRUITS).map(Number)].filter(gate => table.checkHasGuideByGateId(gate))
  expect(busy).toEqual([])
}, 1_200_000)

/** A player who improves his team only where a lesson tells him to. */
class Follower extends NewPlayer {
  protected override async watchFight(): Promise<void> {}
}

test('a player who only follows the guide is taught by the first gate that he loses, and then wins it and his first duel', async () => {
  const client = await screenClient({ account: 'new', guide: true })
  client.frameMs = 50
  const isTaught = () => managerHub.newlyGuideManager.getGuideTemp()?.id === GuideStep.Gate_Fail_Hero
  const play = async (player: NewPlayer, isDone: () => unknown, minutes: number) => {
    const end = platform.frame.realNow + minutes * MINUTE_MS
    while (!isDone() && platform.frame.realNow < end) await player.turn()
  }
  await play(new Follower(client), () => isTaught() || client.isOpen('gateFailPanel'), 15)
  expect(isTaught()).toBe(true)
  const duels = () => client.game.script.received(ArenaBattleRequest).length
  await play(new NewPlayer(client), duels, 10)
  expect([duels(), replaysOf(client.player)[0].isWin]).toEqual([1, true])
})
