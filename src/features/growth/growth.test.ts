/*
 * Runs the growth features against hubs built from small tables, mostly by feeding them server
 * messages and reading back levels, red dots and opened panels. Each test starts from fresh hubs
 * with the systems open. Several tests are one long sequence in which a later expectation depends
 * on the steps before it, so their lines cannot be reordered freely.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest'
import { ConditionType } from '#config/defines/conditionType.table'
import { ConditionTemplateInfo } from '#config/defines/defineTable'
import { EventType } from '#config/eventType.table'
import { RoleTemplateInfo } from '#config/heroes/roleTemplateList'
import { ItemId } from '#config/items/itemId.table'
import { ItemTemplateInfo } from '#config/items/itemTemplateList'
import { PanelId } from '#config/panels/panelId.table'
import { RedDot } from '#config/redDots/redDotId.table'
import { ChenghaoTemplateInfo } from '#config/titles/chenghaoTemplateList'
import { AdvancePrisonInfoMessage, AdvancePrisonLevelMessage } from '#features/dungeons/tower/messages'
import { WardrobeStarTemplateInfo } from '#features/leader/wardrobe/wardrobeStarTemplateList'
import { HeadListMessage } from '#features/profile/head/messages'
import { dataHub, managerHub } from '#hubs'
import { ChenghaoMessage, CollectionMessage, GongMingMessage, TitleMessage } from '#net/messages'
import { HeroItemInfo } from '#state/heroItemInfo'
import { openSystems, rows, testHubs } from '#testing/testHubs'
import { FetterSystemTemplateInfo } from './bonds/fetterSystemTemplateList'
import { FetterSystemMessage } from './bonds/messages'
import { TreasureTemplateInfo, TreasureUpTemplateInfo } from './collection/treasureTemplateLists'
import { RoleShapeTemplateInfo } from './outfit/roleShapeTemplateList'
import { WardrobeHxTemplateInfo } from './outfit/wardrobeHxTemplateList'
import { GongMingTemplateInfo } from './resonance/gongMingTemplateList'
import { TitleTemplateInfo } from './title/titleTemplateList'

const [MAIN, VICE] = [101, 102]
const [BADGE, WEEK_BADGE, COMPASS, COAT] = [31, 32, 33, 34]

/**
 * The expectations below count on these numbers: treasure 11 costs 1 item for level 1 and 2 for
 * level 2, title level 1 needs floor 10 and level 2 floor 20, and neither has a third level.
 */
const tables = {
  roleTemplateList: rows(RoleTemplateInfo, { id: MAIN }, { id: VICE, openDays: 5 }),
  itemtemplateList: rows(ItemTemplateInfo, ...[ItemId.TITLE_ITEM_ID, BADGE, WEEK_BADGE, COMPASS, COAT].map(id => ({ id }))),
  gongMingTemplateList: rows(GongMingTemplateInfo, { id: 1, mainRoleId: MAIN, viceRoleId: VICE }),
  conditionTemplateList: rows(ConditionTemplateInfo, { id: ConditionType.FetterSys_MaxLvs, value: '1,3|2,6' }),
  fetterSystemTemplateList: rows(
    FetterSystemTemplateInfo,
    { id: 9, maxLevel: 2, roleIds: `${MAIN}|${VICE}` },
    { id: 10, maxLevel: 2, roleIds: `${MAIN}` },
  ),
  titleTemplateList: rows(
    TitleTemplateInfo,
    ...[1, 2].map(level => ({ level, needTower: level * 10, needItems: `${ItemId.TITLE_ITEM_ID},5` })),
  ),
  chenghaoTemplateList: rows(
    ChenghaoTemplateInfo,
    { id: 1, validDate: -1, visible: true, needItems: `${BADGE},1` },
    { id: 2, validDate: 1000, visible: true, needItems: `${WEEK_BADGE},1` },
    { id: 3, validDate: 1000, visible: false, needItems: `${COAT},1` },
  ),
  treasureTemplateList: rows(TreasureTemplateInfo, { id: 11, suitId: 1, quality: 4, needItemId: COMPASS }),
  treasureUpTemplateList: rows(TreasureUpTemplateInfo, ...[1, 2].map(level => ({ quality: 4, level, needItemCount: level }))),
  roleShapeTemplateList: rows(
    RoleShapeTemplateInfo,
    { id: 1, type: 3, quality: 4, isShow: true, needItem: `${COAT},5,2` },
    { id: 2, type: 6, isShow: true },
    { id: 3, type: 6, isShow: true },
  ),
  wardrobeHxTemplateList: rows(
    WardrobeHxTemplateInfo,
    ...[1, 2].map(star => ({ type: 3, quality: 4, star, ratePropList: '0,300,0' })),
  ),
  wardrobeStarTemplateList: rows(
    WardrobeStarTemplateInfo,
    { type: 6, wardrobeTempId: 2, star: 0 },
    { type: 6, wardrobeTempId: 3, star: 15 },
    { type: 6, wardrobeTempId: 3, star: 30 },
  ),
}

let hubs: ReturnType<typeof testHubs>
let isOpen: boolean

beforeEach(() => {
  hubs = testHubs(tables)
  isOpen = true
  // Passed as a function, so a test can close or open the systems midway by setting isOpen.
  openSystems(() => isOpen)
})

const holds = (itemId: number, count: number) => dataHub.itemInfoList.updateItemCountByItemTempId(itemId, count)
const opened = (panelId: number) => hubs.told.filter(([name, id]) => name === 'showPanel' && id === panelId).map(call => call[2])

/**
 * Writes to the map directly and fires no hero list event; a test whose subject listens for it has
 * to send HeroList_Update itself.
 */
const addHero = (id: number, stars: number) => {
  const hero = new HeroItemInfo(id)
  hero.setStarCount(stars)
  dataHub.heroInfoList.heroList.set(id, hero)
}

test('a pair resonates once both heroes are there and one has a star to spare', () => {
  const changes = vi.fn()
  dataHub.gongMingInfo.on(EventType.GongMing_RedDot_Update, changes, changes)
  const red = (day: number) => {
    dataHub.serverOpenDay = day
    dataHub.gongMingInfo.updateRed()
    return dataHub.gongMingInfo.hasRed()
  }
  addHero(MAIN, 5)
  expect(red(5)).toBe(false)
  addHero(VICE, 3)
  // The second hero has openDays 5, so the pair stays dark on day 4 although both are owned.
  expect([red(4), red(5)]).toEqual([false, true])
  // The second hero has 3 stars and the message counts 2, so one is left to spare. The next
  // message counts 3 of 3.
  hubs.receive(GongMingMessage, {
    heroes: [
      { heroId: MAIN, star: 5 },
      { heroId: VICE, star: 2 },
    ],
  })
  expect(dataHub.gongMingInfo.hasRed()).toBe(true)
  hubs.receive(GongMingMessage, { heroes: [{ heroId: VICE, star: 3 }] })
  expect(dataHub.gongMingInfo.hasRed()).toBe(false)
  // Once on and once off: checks that leave the result as it was fire nothing.
  expect(changes).toHaveBeenCalledTimes(2)
})

test('a bond rises with the stars of the heroes who are there', () => {
  const { fetterSystemInfo, heroInfoList } = dataHub
  const answer = (oneKey: number, ...bonds: [id: number, level: number][]) =>
    hubs.receive(FetterSystemMessage, { oneKey, bonds: bonds.map(([id, level]) => ({ id, level })) })
  const revealed = vi.fn()
  fetterSystemInfo.on(EventType.FetterSys_OneKeyUpdate, revealed, revealed)
  expect(fetterSystemInfo.canUpgrade(9)).toBe(false)
  addHero(MAIN, 3)
  heroInfoList.event(EventType.HeroList_Update)
  answer(1, [9, 1])
  expect(revealed).toHaveBeenCalledExactlyOnceWith(new Map([[9, 1]]))
  // The mock did not hold the levels back, so they count at once.
  expect(fetterSystemInfo.getLevelById(9)).toBe(1)
  answer(0, [9, 1], [10, 2], [2, 3])
  // Lit once and put out once: the last answer leaves bond 10 at its maximum of 2, and bond 9 at
  // 1, as far as 3 stars reach.
  expect(hubs.dots(RedDot.fetterSystem)).toEqual([1, 0])
  expect([fetterSystemInfo.getUpgradeIds(), fetterSystemInfo.getCollectHeroCount()]).toEqual([[10, 2, 9], 2])
})

test('levels that are held back for a reveal never lower a bond, and end with the account', () => {
  const info = dataHub.fetterSystemInfo
  const levels = () => [2, 9, 10].map(id => info.getLevelById(id))
  // As a listener, holdBack keeps offered levels from counting until they are revealed.
  info.on(EventType.FetterSys_OneKeyUpdate, info, info.holdBack)
  info.offerForReveal(new Map([2, 9, 10].map(id => [id, 1])))
  info.reveal(2, 1)
  // Bond 9 gets level 2 while its offered level 1 is still held back, and revealAll must leave it
  // at 2.
  info.setInfo(9, 2)
  expect(levels()).toEqual([1, 2, 0])
  info.revealAll()
  expect(levels()).toEqual([1, 2, 1])
  // A level still held back at clear must not turn up when revealAll runs afterwards.
  info.offerForReveal(new Map([[2, 2]]))
  info.clear()
  info.revealAll()
  expect(levels()).toEqual([0, 0, 0])
})

describe('the title ladder', () => {
  const answer = (level: number) => hubs.receive(TitleMessage, { level })

  test('celebrates a step that was asked for, and follows the server otherwise', () => {
    // Nothing was asked for, so the level is simply taken over, even downwards from 2 to 1.
    answer(2)
    answer(1)
    expect(dataHub.titleInfo.getLevel()).toBe(1)
    // Level 1 repeats the present level and level 2 is a step, so just one result panel opens. An
    // answer clears the flag, which is why it is set again for each request.
    for (const level of [1, 2]) {
      dataHub.titleInfo.sendMessage = true
      answer(level)
    }
    expect(opened(PanelId.titleUpResultPanel)).toHaveLength(1)
    expect(dataHub.titleInfo).toMatchObject({ level: 2, sendMessage: false })
  })

  test('asks for stones and a floor of the tower, that of the log-in until the tower has told', () => {
    const red = () => {
      dataHub.titleInfo.updateRed()
      return dataHub.titleInfo.hasRed()
    }
    holds(ItemId.TITLE_ITEM_ID, 5)
    // Floor 10 is exactly what level 1 needs. The 9 told by the tower itself then replaces the
    // floor of the log-in, though it is lower.
    hubs.receive(AdvancePrisonLevelMessage, { loginTowerId: 10 })
    expect(red()).toBe(true)
    hubs.receive(AdvancePrisonInfoMessage, { towerId: 9, passBaseType: 0, ticketCount: 0, addTicketTime: 0 })
    expect(red()).toBe(false)
    hubs.receive(AdvancePrisonInfoMessage, { towerId: 40, passBaseType: 0, ticketCount: 0, addTicketTime: 0 })
    expect(red()).toBe(true)
    answer(2)
    // Read without updateRed: the answer itself must refresh the dot, and level 2 is the last in
    // the table.
    expect(dataHub.titleInfo.hasRed()).toBe(false)
  })
})

test('honorific titles run out or are extended, and the result screen gets their earlier end', () => {
  const { chenghaoInfo, systemDateInfo } = dataHub
  systemDateInfo.setSystemTime(5000)
  const answer = (id: number, endTime: number, isNew = true) => hubs.receive(ChenghaoMessage, { list: [{ id, isNew, endTime }] })
  answer(2, 4000, false)
  expect(chenghaoInfo.isActive(2)).toBe(false)
  answer(2, 6000)
  answer(2, 7000)
  answer(1, -1)
  // The second number is the end before the extension: 6000 for the answer with 7000, and 0 where
  // no active title was extended.
  expect(opened(PanelId.chenghaoResultPanel)).toEqual([
    [2, 0],
    [2, 6000],
    [1, 0],
  ])
  // Active titles light no dot, but the bag shows that a timed title can be extended. Hidden titles are not checked.
  for (const item of [BADGE, WEEK_BADGE, COAT]) holds(item, 1)
  chenghaoInfo.updateRed()
  expect([chenghaoInfo.hasRed(), chenghaoInfo.hasBagRed()]).toEqual([false, true])
  // Title 2 ends at 7000, and an end that equals the present time counts as over, so its item can
  // activate it again.
  systemDateInfo.setSystemTime(7000)
  chenghaoInfo.updateRed()
  expect(chenghaoInfo.hasRed()).toBe(true)
})

test('dots that a closed system kept back show once a gate opens it', () => {
  const dots = () => [RedDot.fetterSystem, RedDot.chenghao].map(id => managerHub.redDotManager.getPopCountById(id))
  isOpen = false
  addHero(MAIN, 3)
  dataHub.heroInfoList.event(EventType.HeroList_Update)
  holds(BADGE, 1)
  dataHub.chenghaoInfo.updateRed()
  isOpen = true
  // Opening alone does not recheck; the dots come after the gate has changed and they are asked
  // for.
  expect(dots()).toEqual([0, 0])
  dataHub.selfPlayerInfo.updateGate(1)
  hubs.askDots()
  expect(dots()).toEqual([1, 1])
})

test('a treasure has its dot while the next level is paid for', () => {
  const { collectionInfo } = dataHub
  const red = () => {
    collectionInfo.checkRedDot()
    return [collectionInfo.getRedById(11), collectionInfo.getRedByQuality(4)]
  }
  isOpen = false
  holds(COMPASS, 1)
  // The item for level 1 is owned, but a closed system is not checked.
  expect(red()).toEqual([false, false])
  isOpen = true
  expect(red()).toEqual([true, true])
  const level = (value: number) => hubs.receive(CollectionMessage, { list: [{ id: 11, level: value }] })
  level(1)
  expect(red()).toEqual([false, false])
  // The last level has no next cost, so even 99 items light nothing.
  level(2)
  holds(COMPASS, 99)
  expect(red()).toEqual([false, false])
})

describe('looks', () => {
  const addLook = (id: number, stars: number) => hubs.receive(HeadListMessage, { kind: 3, looks: [{ id, state: 0, stars }] })

  test('are unlocked by stages of the mount or activated one by one', () => {
    const stars = (star: number) => {
      dataHub.mountInfo.getItemInfo(6).star = star
      return [2, 3].map(id => dataHub.roleShapeInfo.isOpen(id))
    }
    // Look 3 stays closed at 9 stars and opens at 10, although its lowest row names 15: stages are
    // compared, not single stars. Look 2 has a row for 0 and is open from the start.
    expect([stars(0), stars(9), stars(10)]).toEqual([
      [true, false],
      [true, false],
      [true, true],
    ])
    expect(dataHub.roleShapeInfo.isOpen(1)).toBe(false)
    addLook(1, 0)
    expect([dataHub.roleShapeInfo.isOpen(1), dataHub.roleShapeInfo.getStarNum(1)]).toEqual([true, 0])
  })

  test('play the effect of a new star once', () => {
    const shown = (stars: number) => {
      addLook(1, stars)
      return dataHub.roleShapeInfo.isPlayEffect(1)
    }
    // The first message sets the starting point, so 2 plays nothing. After the fall to 1 the way
    // back up to 3 is silent, and 4 is the next new height.
    expect([2, 3, 3, 1, 2, 3, 4].map(shown)).toEqual([false, true, false, false, false, false, true])
  })

  test('have a dot as soon as the player owns one item for his sex', () => {
    const count = () => {
      dataHub.roleShapeInfo.checkRedDotFashion()
      return managerHub.redDotManager.getPopCountById(RedDot.roleShape)
    }
    // The look asks for 5 of the item and is meant for sex 2, yet a single one is enough for the
    // dot.
    holds(COAT, 1)
    expect(count()).toBe(0)
    dataHub.selfPlayerInfo.setUserSex(2)
    expect(count()).toBe(1)
    // Star 2 is the highest in the table for this look, so nothing is left to buy.
    addLook(1, 2)
    expect(count()).toBe(0)
  })
})
