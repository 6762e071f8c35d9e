import { expect, test, vi } from 'vitest'
import { TeamHeroInfo } from '#battle/replay/teamHeroInfo'
import { VideoConst as V } from '#battle/replay/videoConst.table'
import { VideoInfo } from '#battle/replay/videoInfo'
import { ItemId } from '#config/items/itemId.table'
import { PanelId } from '#config/panels/panelId.table'
import { setFields } from '#core/record'
import { dataHub, managerHub } from '#hubs'
import { ItemInfo } from '#state/itemInfo'
import { screenClient } from '#testing/screenClient'
import { pairHeroes } from './statisticsRows'

const FIRST_SHORTCUT = { x: 193, y: 760 }
const awards = (count: number) => Array.from({ length: count }, () => ItemInfo.of(ItemId.EQUIP_STONE, 5))

test('awards stand centred or in rows of three, and closing drops the record', async () => {
  const client = await screenClient()
  const places = () => client.node('awardLayer').children.map(cell => `${cell.x},${cell.y}`)
  await client.open('winPanel', [awards(2)])
  expect([places(), client.isShown('statBtn')]).toEqual([['2,0', '158,0'], false])
  const record = dataHub.videoList.getVideo(77)
  await client.open('winPanel', [awards(4), record])
  expect([places(), client.isShown('statBtn')]).toEqual([['-76,0', '80,0', '236,0', '-76,127'], true])
  await client.tap('winPanel:sureBtn')
  expect(dataHub.videoList.getVideo(77)).not.toBe(record)
})

test('the gate goes on once, however its result screens close', async () => {
  const client = await screenClient()
  const { gateController } = managerHub.moduleControllers.gateSceneController!
  const restart = vi.spyOn(gateController, 'reCurGate')
  await client.open('gateFailPanel', ['输了'])
  await client.run(2400)
  expect(client.isOpen('gateFailPanel')).toBe(true)
  await client.run(500)
  expect([client.isOpen('gateFailPanel'), restart.mock.calls.length]).toEqual([false, 1])
  for (const [i, target] of [{ x: 360, y: 1050 }, FIRST_SHORTCUT].entries()) {
    await client.open('gateFailPanel', ['输了'])
    await client.tap(target)
    expect(client.isOpen('gateFailPanel')).toBe(false)
    await client.run(3500)
    expect(restart).toHaveBeenCalledTimes(i + 2)
  }
  expect(client.isOpen('heroMainPanel')).toBe(true)

  const doNextGate = vi.spyOn(gateController, 'doNextGate')
  await client.open('gateWinPanel', ['第1关', awards(1)])
  await client.run(3000)
  expect([client.isOpen('gateWinPanel'), doNextGate.mock.calls.length]).toEqual([false, 1])
})

test('a replay is sped up and skipped, shows its statistics, and plays again without a second download', async () => {
  const client = await screenClient()
  const download = vi.spyOn(managerHub.videoMessageSender, 'sendGetBattleVideoData')
  dataHub.updateBattleSpeed(2, 2)
  const { videoId } = (await client.command('replay', { type: V.Video_Type4, win: false })) as { videoId: number }
  await client.shown('videoFightPanel')
  const fullHp = client.text('hpLayer1/hpLabel')
  await client.tap('btnLayer/jiasu3')
  expect(dataHub.battleSpeed[2]).toBe(3)
  await client.tap('btnLayer/jiasu4')
  expect([dataHub.battleSpeed[2], client.isShown('btnLayer/jiasu1')]).toEqual([1, true])
  await client.until(() => client.text('hpLayer1/hpLabel') !== fullHp)
  const elves = () => [client.isShown('zu1/skill/#4'), client.isShown('zu2')]
  expect(elves()).toEqual([true, false])
  // On a slow line the fight begins before its HUD has loaded.
  managerHub.uiManager.closePanel(PanelId.videoFightPanel)
  await client.open('videoFightPanel', [dataHub.videoList.getVideo(videoId)])
  expect(elves()).toEqual([true, false])
  await client.tap('btnLayer/tiaoguo')
  await client.shown('failStateReplayPanel')
  expect(client.texts()).toContain('调整阵容')
  await client.tap('failStateReplayPanel:rePlayBtn')
  await client.tap('videoFightPanel:btnLayer/tiaoguo')
  expect([download.mock.calls.length, dataHub.activityInfo.isShowFightVideo]).toEqual([0, false])
  await client.tap('failStateReplayPanel:statBtn')
  await client.shown('fightResultDataPanel')
  await client.run()
  expect(client.node('wanjiaxinxi/shibaiwenzi').x).toBe(131)
  expect(client.cells('fightResultDataPanel:itemListView').length).toBeGreaterThanOrEqual(5)

  await client.closeAll()
  await client.command('replay', { type: V.Video_Type99 })
  expect(client.text('videoFightPanel:titleLabel')).toBe('')
  await client.command('replay', { type: V.Video_Type14, win: true })
  expect([client.isShown('videoFightPanel:btnLayer/tiaoguo'), client.text('videoFightPanel:titleLbael2')]).toEqual([
    false,
    '难度：0',
  ])
})

test('heroes face each other by place, and those of a boss by their order', () => {
  const team = (...places: number[]) => places.map(place => setFields(new TeamHeroInfo(), { place }))
  const pairs = (type: number) =>
    pairHeroes(Object.assign(new VideoInfo(), { type, playerList1: team(1, 2, 7), playerList2: team(3, 1) })).map(
      ([ownHero, otherHero]) => `${ownHero?.place ?? ''}:${otherHero?.place ?? ''}`,
    )
  expect(pairs(V.Video_Type2)).toEqual(['1:1', '2:', ':3', '7:'])
  expect(pairs(V.Video_Type7)).toEqual(['1:3', '2:1', '7:'])
})

test('reserves step in on both sides and turn grey when they fall', async () => {
  const client = await screenClient()
  const greys = () => client.node('touxiangkuang1/cellPos').children.map(cell => cell.childByName('icon')!.gray)
  await client.command('replay', { type: V.Video_Type2, win: false, reserves: 2 })
  await client.shown('videoFightPanel')
  expect([client.isShown('touxiangkuang1'), client.isShown('touxiangkuang2'), greys().includes(true)]).toEqual([
    true,
    true,
    false,
  ])
  await client.until(() => greys().includes(true), 'a fallen reserve', 90_000)
  expect(greys().slice(2)).toEqual([false, false, false])
})

test('the win screen shows the statistics of its replay and plays it again', async () => {
  const client = await screenClient()
  await client.command('replay', { type: V.Video_Type4, win: true })
  await client.tap('videoFightPanel:btnLayer/tiaoguo')
  await client.tap('materialCopyWinPanel:statBtn')
  await client.shown('fightResultDataPanel')
  expect(client.node('wanjiaxinxi/shengliwenzi').x).toBe(131)
  await client.run()
  const levels = client.cells('itemListView').map(texts => texts.filter(text => text.startsWith('Lv.')).length)
  expect(levels, 'heroes have a level, monsters have none').toEqual(levels.map(() => 1))
  await client.tap('fightResultDataPanel:closeBtn')
  await client.tap('materialCopyWinPanel:rePlayBtn')
  await client.shown('videoFightPanel')
})
