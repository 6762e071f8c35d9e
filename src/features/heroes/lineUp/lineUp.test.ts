import { expect, test, vi } from 'vitest'
import { middleOf } from '#boot/dev/nodePaths'
import { EventType } from '#config/eventType.table'
import { RedDot } from '#config/redDots/redDotId.table'
import { powerText } from '#core/text/sharedTexts'
import { text } from '#core/text/yuyanbaoManager'
import { stage } from '#engine'
import { RobCatFoodMyItemInfo } from '#features/social/catHouse/robCatFoodInfos'
import { dataHub, managerHub } from '#hubs'
import { ReserveOpenMessage } from '#net/messages'
import { heroMembers, heroSide, playerSide } from '#server/features/fights/sides'
import { lineUpsOf } from '#server/features/heroes/roster'
import { lineupRecords } from '#state/lineupRecords'
import { UpBattleType } from '#state/upBattleType.table'
import { closeOffers, goToHeroes } from '#testing/screen/heroTab'
import { grantPayments } from '#testing/screen/shopping'
import { screenClient } from '#testing/screenClient'
import { areLinked, heroAt, heroesIn, MAIN_PLACES, powerOf, resonanceRefusal, teamOf } from './lineUpRules'

const heroOf = (id: number) => dataHub.heroInfoList.getHeroItemInfo(id)!
const mainPlaces = () => MAIN_PLACES.map(place => heroAt(teamOf(UpBattleType.MainLine), place))
const LIST = 'downPart/itemList'

test('heroes are swapped, replaced and reset, and closing restarts the stage', async () => {
  const client = await screenClient({ height: 1600 })
  const { gateController } = managerHub.moduleControllers.gateSceneController!
  gateController.stop()
  const restart = vi.spyOn(gateController, 'startInitByChapter').mockImplementation(() => {})
  await goToHeroes(client, 'lineUp')
  // The account has opened reserve places, but only an awakened player sees and fills them.
  expect([managerHub.redDotManager.getPopCountById(RedDot.heroUpBattle), client.isShown('yubeiyi')]).toEqual([0, false])
  await client.tap(`${LIST}/#8`)
  expect(heroesIn(teamOf(UpBattleType.MainLine))).toHaveLength(5)

  await client.drag('itemPos1', { dx: 0, dy: 150 })
  expect(mainPlaces()).toEqual([116, 122, 141, 131, 163])
  await client.drag('itemPos1', 'itemPos4')
  expect(mainPlaces()).toEqual([131, 122, 141, 116, 163])

  await client.tap('itemPos5')
  await client.tap('replaceBtn')
  expect(client.texts()).toContain(text(10000184))
  await client.tap(`listView/~${heroOf(131).getName()}`)
  await client.tap('replaceBtn')
  expect(mainPlaces()).toEqual([163, 122, 141, 116, 131])

  await client.tap('itemPos3')
  await client.tap('downBtn')
  await client.tap('resetBtn')
  expect([mainPlaces()[2], heroOf(141).level, client.panels[0]]).toEqual([0, 1, 'heroBattleSelectPanel'])
  expect(restart).not.toHaveBeenCalled()
  await client.tap('downPart/backBtn')
  expect(restart).toHaveBeenCalledOnce()
})

test('heroes keep their places when a call interrupts a drag', async () => {
  const client = await screenClient()
  const heroes = mainPlaces()
  await client.open('heroBattleSelectPanel')
  const [from, to] = ['itemPos1', 'itemPos4'].map(path => middleOf(client.node(path)))
  stage.pointers.down(1, from.x, from.y)
  stage.pointers.move(1, to.x, to.y)
  stage.pointers.cancelAll()
  await client.run()
  expect(mainPlaces()).toEqual(heroes)
})

test('heroes are swapped and the way out stays in sight when the screen gets lower, also while the line-up is closed', async () => {
  const client = await screenClient({ height: 1600 })
  const [first, second, ...others] = mainPlaces()
  await client.open('heroBattleSelectPanel')
  stage.fit(720, 1544)
  await client.tap('downPart/backBtn')
  stage.fit(720, 1280)
  await client.open('heroBattleSelectPanel')
  await client.drag('itemPos1', 'itemPos2')
  expect(mainPlaces()).toEqual([second, first, ...others])
  await client.tap('downPart/backBtn')
})

test('after the line-up screen, only an answer that was still on its way restarts the stage', async () => {
  const client = await screenClient()
  const { gateController } = managerHub.moduleControllers.gateSceneController!
  gateController.stop()
  const restart = vi.spyOn(gateController, 'startInitByChapter').mockImplementation(() => {})
  const restartsAfter = async (change?: () => Promise<unknown>) => {
    restart.mockClear()
    await goToHeroes(client, 'lineUp')
    await change?.()
    await client.tap('downPart/backBtn')
    client.line.delayMs = 0
    await client.run(2000)
    managerHub.commonMessageSender.sendHeroBattle(UpBattleType.Arena, teamOf(UpBattleType.Arena))
    await client.run()
    return restart.mock.calls.length
  }
  expect(await restartsAfter()).toBe(0)
  const swapLate = () => {
    client.line.delayMs = 1500
    return client.drag('itemPos1', 'itemPos4')
  }
  expect(await restartsAfter(swapLate)).toBe(1)
})

test('an awakened player opens a reserve place by VIP, and loses the reserves with a main hero', async () => {
  const client = await screenClient()
  await client.command('awaken')
  await client.command('vip', { level: 15 })
  await client.closeAll()
  expect(managerHub.redDotManager.getPopCountById(RedDot.heroUpBattle)).toBe(1)
  await goToHeroes(client, 'lineUp')
  expect(client.text('yubeiyi/cell2')).toContain('点击解锁')
  await client.tap('yubeiyi/cell2')
  expect(dataHub.heroInfoList.reserveOpenPlaceList).toContain(8)
  await client.tap(`${LIST}/#8`)
  expect(client.text('yubeiyi/cell0')).toContain('Lv.')
  await client.tap('itemPos1')
  await client.tap('downBtn')
  await client.tap('=确定')
  expect(heroesIn(teamOf(UpBattleType.MainLine))).toEqual([122, 141, 131, 163])
})

test('the raid line-up is filled without busy heroes and without pairs, and confirmed only with a hero', async () => {
  const client = await screenClient()
  const { catHourseInfo, heroInfoList } = dataHub
  const confirmed = vi.fn()
  catHourseInfo.on(EventType.RobCatFood_Battle, {}, confirmed)
  catHourseInfo.robMyItemInfos.set(1, Object.assign(new RobCatFoodMyItemInfo(), { useHeroIds: [116] }))
  heroInfoList.reserveOpenPlaceList = [6, 7, 8, 10]
  heroInfoList.linkDataList.set(152, 122)
  await client.open('heroBattleSelectPanel', [UpBattleType.RobCatFoodBattle])
  await client.tap('downPart/sureBtn')
  expect(confirmed).not.toHaveBeenCalled()
  await client.tap('downPart/oneKeyBtn')
  const placed = heroesIn(teamOf(UpBattleType.RobCatFoodBattle))
  expect(placed).toHaveLength(8)
  expect(placed.filter(id => id === 116 || resonanceRefusal(placed, id) || placed.some(other => areLinked(id, other)))).toEqual(
    [],
  )
  await client.tap('itemPos2')
  expect(heroesIn(teamOf(UpBattleType.RobCatFoodBattle))).toHaveLength(4)
  await client.tap('downPart/sureBtn')
  expect([confirmed.mock.calls.length, client.isOpen('heroBattleSelectPanel')]).toEqual([1, false])
})

test('a link hero replaces a grown one without taking its levels, and keeps its partner out', async () => {
  const client = await screenClient()
  await goToHeroes(client, 'lineUp')
  await client.tap('itemPos5')
  await client.tap(`listView/~${heroOf(146).getName()}`)
  expect(client.text('tipsLabel1')).toBe(text(10001183, heroOf(163).getName(), heroOf(146).getName()))
  await client.tap('replaceBtn')
  expect([mainPlaces()[4], heroOf(163).level, heroOf(146).level]).toEqual([146, 10_000, 1])
  expect(lineupRecords(teamOf(UpBattleType.MainLine)).at(-1)).toMatchObject({ templateId: 146, stage: 37, star: 9 })
  await client.tap(`${LIST}/#5`)
  expect(client.texts()).toContain(text(10001175))
  expect(heroesIn(teamOf(UpBattleType.MainLine))).toHaveLength(5)
})

test('the first reserve place is bought', async () => {
  const client = await screenClient()
  const paid = grantPayments(client)
  await client.command('awaken')
  await client.closeAll()
  lineUpsOf(client.player).reserves = []
  await client.push(ReserveOpenMessage, { places: [] })
  await goToHeroes(client, 'lineUp')
  const shown = client.text('yubeiyi/cell0')
  await client.tap('yubeiyi/cell0')
  expect(shown).toContain(`${paid[0]}￥`)
  expect(dataHub.heroInfoList.reserveOpenPlaceList).toEqual([6])
})

test('a swap that is lost with the connection changes nothing, and works after the new log-in', async () => {
  const client = await screenClient()
  const before = mainPlaces()
  await goToHeroes(client, 'lineUp')
  await client.loseConnection(() => client.drag('itemPos1', 'itemPos2'))
  expect(mainPlaces()).toEqual(before)
  await closeOffers(client, 'heroBattleSelectPanel')
  await client.drag('itemPos1', 'itemPos2')
  expect(mainPlaces().slice(0, 2)).toEqual([before[1], before[0]])
})

test('the shown power is that with which the edited line-up fights', async () => {
  const client = await screenClient()
  const raidSide = (heroId: number) => heroSide(client.player, heroMembers(client.player, [heroId]))
  for (const type of [UpBattleType.RobCatFoodBattle, UpBattleType.Sail, UpBattleType.MainLine]) {
    await client.open('heroBattleSelectPanel', [type])
    for (const heroId of [101, 116]) {
      managerHub.commonMessageSender.sendHeroBattle(type, new Map([[1, heroId]]))
      await client.run()
      const { power } = type === UpBattleType.RobCatFoodBattle ? raidSide(heroId) : playerSide(client.player, type)
      // The heroes' powers are rounded differently.
      expect(powerOf(type)).toBeCloseTo(power!, -3)
      expect(client.text('topLayer/zhanli/fightLabel')).toBe(powerText(powerOf(type)))
    }
    await client.closeAll()
  }
})
