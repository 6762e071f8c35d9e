/*
 * Drives the whole fight screen through a simulated client and compares what it shows with the
 * player's data. A test starts its own client, brings the game into a state by commands, events or
 * pushed messages, lets time run and then reads texts, visibility or node positions. Several tests
 * also reach into the shared hubs to stop the fight, replace a getter or send an event directly,
 * so that the outcome doesn't depend on the course of a real battle.
 */
import { expect, test, vi } from 'vitest'
import type { SkillItem } from '#battle/skill/skillItem'
import { findNode } from '#boot/dev/nodePaths'
import { EventType as E } from '#config/eventType.table'
import { ItemStateType } from '#config/items/itemStateType'
import type { Image2D } from '#engine'
import { heroesIn, joinRefusal } from '#features/heroes/lineUp/lineUpRules'
import { TaskCondition } from '#features/profile/mission/taskCondition.table'
import { ChannelType } from '#features/social/chat/channelType'
import { ChatLinesMessage } from '#features/social/chat/messages'
import { configHub, dataHub, managerHub } from '#hubs'
import type { HeroItemInfo } from '#state/heroItemInfo'
import { UpBattleType } from '#state/upBattleType.table'
import { type ScreenClient, screenClient } from '#testing/screenClient'
import { isBossGate } from './gateDisplay'
import { SkillCdGrid } from './skillCdGrid'

/**
 * Reads the gate number from its digit pictures. `at(-5)` is the character before a four-character
 * ending such as `.png`, so a skin ending in `3.png` gives 3. Hidden digits are left out, as they
 * may hold an old number.
 */
const shownGate = (client: ScreenClient) =>
  client
    .node('top/GKWZ')
    .children.filter(node => node.name === 'digit' && node.visible)
    .map(node => (node as Image2D).skin.at(-5))
    .join('')
/**
 * A function, so that the controller is looked up at the time of use and not when the module
 * loads.
 */
const gateScene = () => managerHub.moduleControllers.gateSceneController!

test('a new player taps for the leader, wins gates and claims the first task', async () => {
  const client = await screenClient({ account: 'new' })
  expect([shownGate(client), client.text('top/timeLabel'), client.isShown('taskLayer')]).toEqual(['1', '', false])
  const leaderSkill = vi.spyOn(gateScene().gateController, 'useLeaderSkill')
  // The middle of the 720 by 1280 screen, away from the buttons.
  await client.tap({ x: 360, y: 640 })
  expect(leaderSkill).toHaveBeenCalledOnce()
  await client.tap('down/chatBg2')
  expect(client.texts()).toContain('通过第10关后可在世界频道发言')

  await client.until(() => client.isShown('taskLayer/RWTSheidixuanzhong'), 'the first task', 200_000)
  // The screen shows the gate being played, one above the stored id: with 320 stored it shows 321.
  expect(shownGate(client)).toBe(String(dataHub.selfPlayerInfo.currentGateId + 1))
  const title = client.text('taskLayer/titleLabel')
  await client.tap('taskLayer/RWTSheidi')
  await client.shown('getItemPanel')
  expect(client.text('fightPanel:taskLayer/titleLabel')).not.toBe(title)
})

test('waves run against the timer, count for their task and announce the boss', async () => {
  const client = await screenClient()
  const player = dataHub.selfPlayerInfo
  expect(shownGate(client)).toBe(String(player.currentGateId + 1))
  await client.until(() => client.text('top/timeLabel') === '00:59', 'the timer', 30_000)
  // As after a lost wave.
  gateScene().gateController.reCurGate()
  expect(client.text('top/timeLabel')).toBe('01:00')

  const report = vi.spyOn(managerHub.missionMessageSender, 'sendClientFinish').mockReturnValue()
  dataHub.missionInfoList.getMainTaskItemInfo()!.template!.condition = TaskCondition.waves
  // The reports count steps forward: 4 after 2 gives 2, the return to 2 sends nothing, and 3 gives
  // 1. Four events thus make three reports.
  for (const wave of [2, 4, 2, 3]) player.event(E.Gate_Wave_Update, [wave, 0])
  expect(report.mock.calls.map(([, count]) => count)).toEqual([1, 2, 1])
  expect(client.text('top/timeLabel')).toBe('01:00')

  // A wave number equal to the length of the list is the last wave, the one that brings the
  // warning.
  player.event(E.Gate_Wave_Update, [player.nextGateTempList!.length, 0])
  expect(client.isShown('bossWarning')).toBe(true)
  await client.until(() => !client.isShown('bossWarning'))
  expect([9, 18, 19, 199, 200, 203].filter(isBossGate)).toEqual([19, 199, 200, 203])
})

test('where the sample gates announce a boss, one comes', () => {
  const { gateTemplateList, monsterTemplateList, roleTemplateList } = configHub
  // Looks at the last wave of the gate and accepts a single boss among its monsters.
  // `getListAfter` takes the id before the wanted gate, hence `gate - 1`.
  const endsWithBoss = (gate: number) =>
    gateTemplateList
      .getListAfter(gate - 1)!
      .at(-1)!
      .monsterList.some(([id]) => roleTemplateList.getInfo(monsterTemplateList.getInfo(id)!.roleId)?.isBoss)
  const gates = Array.from({ length: 320 }, (_, i) => i + 1)
  // Checks one direction: an announced gate without a boss fails, a boss without an announcement
  // does not.
  expect(gates.filter(gate => isBossGate(gate) && !endsWithBoss(gate))).toEqual([])
})

test('coins pile up while the player watches, until the rewards are full', async () => {
  const client = await screenClient()
  // Coins that are still fading in have an alpha below 1 and don't count yet.
  const coins = () => client.node('down/jinbilayer').children.filter(coin => coin.alpha === 1).length
  // Four seconds short of an hour, which the button shows as 00:59:56.
  await client.command('idle', { hours: 1 - 4 / 3600 })
  expect(client.text('down/dialogBtn')).toBe('00:59:56')
  await client.until(() => coins() === 2)
  await client.until(() => coins() === 3)

  // Starts two seconds before the limit, so the change to full happens while the client watches.
  await client.command('idle', { hours: dataHub.onHookInfo.getMaxHookTime() / 3600 - 2 / 3600 })
  await client.until(() => client.text('down/dialogBtn') === '奖励已满' && coins() === 8)
  await client.tap('down/dialogBtn')
  await client.shown('onHookPanel')
})

test('the chat shows the last two lines of players, with their markup as plain text', async () => {
  const client = await screenClient()
  const [sample] = dataHub.chatInfo.getMessagelist(ChannelType.World)!
  const say = (channel: number, name: string, messageContent: string, type: number = ChannelType.Common_msg) =>
    client.push(ChatLinesMessage, {
      channel,
      lines: [{ ...sample, type, name, messageContent, sendTime: dataHub.systemDateInfo.getSystemTime() }],
    })
  expect(client.texts('down/chatList')[1]).not.toContain('|')
  await say(ChannelType.Club, '<br>', "<a href='1'>来")
  await say(ChannelType.World, '乙', '你好')
  // Sent last, yet it must not push out a player's line, because the ticker filters by message
  // type before it takes the newest two.
  await say(ChannelType.World, '', '公告', ChannelType.Notice_Msg)
  expect(client.texts('down/chatList')).toEqual(["【公会】<br>：<a href='1'>来", '【世界】乙：你好'])
  await client.tap('down/chatBg2')
  await client.shown('chatWorldPanel')
})

test('the skip button needs the power for the next gate, and glows with a scroll', async () => {
  const client = await screenClient()
  const { id: item } = configHub.itemtemplateList.getAll().find(row => ItemStateType.isGateSkip(row.category_id))!
  await client.command('give', { item })
  await client.closeAll()
  // The task box makes room for the skip button: it stands at 97 beside it and at 57, its place in
  // the view, without it.
  expect([client.isShown('skipBtn/effectObj2D'), client.node('taskLayer').x]).toEqual([true, 97])
  await client.command('gate', { gate: 790 })
  expect([client.isShown('skipBtn'), client.node('taskLayer').x]).toEqual([false, 57])
})

test('the glow goes from elf to elf, and an awakened player changes to his reserves', async () => {
  const client = await screenClient()
  const game = managerHub.gameDispatcher
  const slot = (cell: number) => `top/yubeiLayer/cell${cell}/skillSlot`
  const glowing = () => [0, 1, 2, 3, 4].filter(cell => findNode(`${slot(cell)}/effectObj2D`))
  expect([2, 3].map(cell => client.isShown(`${slot(cell)}/icon`))).toEqual([true, false])
  expect(client.isShown('top/yubeiLayer/change')).toBe(false)
  await client.until(() => gateScene().sceneInfo.isBattleFighting)
  // The real fight stands still.
  dataHub.battleSpeed[1] = 0
  // The pairs are 0 to 1, 1 to 2 and 2 to 0. With three elves, index 2 is the last, so the glow
  // returns to the first slot.
  for (const [isElfIndex, next] of [1, 2, 0].entries()) {
    game.event(E.Elf_Skill_Use_Main, { isElfIndex } as SkillItem)
    // Right after the cast other slots may hold an effect too, hence `toContain`. After 1100 ms
    // the glow of the next slot must be the only one left.
    expect(glowing()).toContain(isElfIndex)
    await client.run(1100)
    expect(glowing()).toEqual([next])
  }

  dataHub.battleSpeed[1] = 1
  await client.command('awaken')
  await client.closeAll()
  await client.tap('top/yubeiLayer/change')
  expect([client.text('top/yubeiLayer/label'), client.isShown(slot(0))]).toEqual(['援军', false])
  // A copy, so that `team.set` below doesn't change the stored line-up before the request is sent.
  const team = new Map(dataHub.heroInfoList.getBattleHeroMapByType())
  const placed = heroesIn(team)
  // A reserve must not stand in the line-up already, and the rules must not refuse him.
  const isFree = (hero: HeroItemInfo) => !placed.includes(hero.templateId) && !joinRefusal(placed, hero)
  const [heroId, reserve] = [...dataHub.heroInfoList.getHeroInfoMap()].find(([, hero]) => isFree(hero))!
  managerHub.commonMessageSender.sendHeroBattle(UpBattleType.MainLine, team.set(6, heroId))
  await client.run()
  const isGray = () => client.node('top/yubeiLayer/cell0/#0/icon').gray
  game.event(E.Battle_Obj_Dead, reserve.templateInfo!.id)
  dataHub.selfPlayerInfo.event(E.Gate_Update, true)
  // The update event alone must not clear the grey of a fallen reserve; the move to another gate
  // below does.
  expect(isGray()).toBe(true)
  await client.command('gate', { gate: 310 })
  expect(isGray()).toBe(false)
  await client.tap('top/yubeiLayer/cell4')
  expect(client.texts()).toContain('前往编队界面进行解锁')
})

test('after a lost connection the HUD follows the new data', async () => {
  const client = await screenClient()
  const icons = () => client.node('top/iconGroup6').childCount
  const before = icons()
  await client.tap('mainMenu:down/icon3')
  await client.loseConnection()
  await client.closeAll()
  await client.tap('mainMenu:down/icon1')
  // An equal icon count shows that the rebuilt screen has neither lost nor doubled its icons.
  expect([icons(), client.texts('down/chatList').length, gateScene().sceneInfo.showState]).toEqual([before, 2, true])
  expect(client.text('down/dialogBtn')).toMatch(/^05:00:\d\d$/)
  await client.command('gate', { gate: 320 })
  expect(shownGate(client)).toBe('321')
})

test('the mask of a skill slot shrinks before the cast, and only while its scene fights', async () => {
  const client = await screenClient()
  // The slot below is made for scene type 2, so this scene's state and `battleSpeed[2]` drive it.
  const scene = managerHub.moduleControllers.battleSceneController!.sceneInfo
  const slot = new SkillCdGrid(2)
  slot.setParent(managerHub.uiManager.layer2)
  const { sheet_pic, pic } = configHub.skillTemplateList.getSkill(configHub.elfTemplateList.getList()[0].skillGruopId)!
  slot.setIcon(sheet_pic, `fang${pic}`)
  slot.setCondition([1, 3, 24])
  const mask = slot.component!.childByName('mask')!
  await client.run(1000)
  expect(mask.height).toBe(142)
  // Replaces the getter, so the slot sees a fight without one being started. The second before
  // this has shown that the mask stays full otherwise.
  vi.spyOn(scene, 'isBattleFighting', 'get').mockReturnValue(true)
  dataHub.battleSpeed[2] = 2
  await client.run(500)
  // A precision of -0.7 allows a difference of 10 ** 0.7 / 2, about 2.5, since the height depends
  // on the frame times.
  expect(mask.height).toBeCloseTo(31, -0.7)
  await client.run(1500)
  expect(mask.height).toBe(0)
  await client.run(300)
  expect(mask.height).toBe(142)
  slot.setCondition(null)
  // The reference was taken earlier, so the mask can still be examined after the slot has removed
  // it.
  expect(mask.destroyed).toBe(true)
})
