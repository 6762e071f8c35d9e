import { beforeEach, expect, test, vi } from 'vitest'
import { ConditionType } from '#config/defines/conditionType.table'
import { ConditionTemplateInfo } from '#config/defines/defineTable'
import { EventType } from '#config/eventType.table'
import { RoleTemplateInfo } from '#config/heroes/roleTemplateList'
import { RedDot } from '#config/redDots/redDotId.table'
import { dataHub } from '#hubs'
import { HeroItemInfo } from '#state/heroItemInfo'
import { rows, testHubs } from '#testing/testHubs'
import { TalentInfoMessage } from './messages'
import { TalentTemplateInfo } from './talentTemplateList'

const [HERO, LATE] = [205, 206]
const [ROOT, LEAF] = [1, 2]
const PAGE = 50

// The leaf waits for level 2 of the root.
const tables = {
  roleTemplateList: rows(RoleTemplateInfo, { id: HERO }, { id: LATE }),
  conditionTemplateList: rows(ConditionTemplateInfo, { id: ConditionType.TalentOpenGate, value: '10' }),
  talentTemplateList: rows(
    TalentTemplateInfo,
    ...[0, 1, 2].map(level => ({ id: 10 + level, roleId: 101, groupId: ROOT, level, upgradeItems: `${PAGE},${level + 1}` })),
    ...[0, 1].map(level => ({
      id: 20 + level,
      roleId: 101,
      groupId: LEAF,
      level,
      preIds: '12',
      passSkillIds: level ? '701,802' : '',
    })),
  ),
}

let hubs: ReturnType<typeof testHubs>
const talents = () => dataHub.talentInfo

beforeEach(() => {
  hubs = testHubs(tables)
  dataHub.heroInfoList.heroList.set(HERO, new HeroItemInfo(HERO))
  dataHub.selfPlayerInfo.currentGateId = 10
})

const learn = (...entries: [heroId: number, groupId: number, level: number, isLocked?: boolean][]) =>
  hubs.receive(TalentInfoMessage, {
    entries: entries.map(([heroId, groupId, level, isLocked = false]) => ({ heroId, groupId, level, isLocked })),
  })
const pages = (count: number) => dataHub.itemInfoList.updateItemCountByItemTempId(PAGE, count)

test('a node counts while all that it waits for is reached', () => {
  learn([HERO, ROOT, 2], [HERO, LEAF, 1])
  expect(talents().getRoleSkillId(HERO)).toEqual([701, 802])
  learn([HERO, ROOT, 1])
  expect(talents().getGroupIdLevel(HERO, LEAF)).toBe(-1)
  expect(talents().getRoleSkillId(HERO)).toEqual([])
  learn([HERO, ROOT, 2])
  expect(talents().getGroupIdLevel(HERO, LEAF)).toBe(1)
  learn([HERO, LEAF, 1, true])
  expect(talents().isLockGroupId(HERO, LEAF)).toBe(true)
})

test('a node is unlocked for nothing and raised for pages, once the gate is reached', () => {
  expect([talents().canActiveGroupId(HERO, ROOT), talents().canActiveGroupId(HERO, LEAF)]).toEqual([true, false])
  learn([HERO, ROOT, 1])
  pages(2)
  expect(talents().canUpgradeGroupId(HERO, ROOT)).toBe(false)
  pages(3)
  expect(talents().canUpgradeGroupId(HERO, ROOT)).toBe(true)
  dataHub.selfPlayerInfo.currentGateId = 9
  expect(talents().canUpgradeGroupId(HERO, ROOT)).toBe(false)
})

test('levels that come before their hero wait for it', () => {
  learn([LATE, ROOT, 1])
  const hero = new HeroItemInfo(LATE)
  hero.setTalentMap(talents().getTalentMapByRoleId(LATE)!)
  dataHub.heroInfoList.heroList.set(LATE, hero)
  learn([LATE, ROOT, 2])
  expect(talents().getGroupIdLevel(LATE, ROOT)).toBe(2)
})

test('a reset is told when it has changed something, and only then', () => {
  const told = () => hubs.told.filter(([name, id]) => name === 'showFloatDesc' && id === 10000312).length
  learn([HERO, ROOT, 2])
  talents().setCheckReset(true)
  learn([HERO, ROOT, 0])
  learn([HERO, ROOT, 1])
  expect(told()).toBe(1)
  talents().setCheckReset(true)
  learn([HERO, LEAF, 0])
  expect(told()).toBe(1)
})

test('the dot asks for every hero, also for who does not fight, and is counted once a frame', () => {
  const heard = vi.fn()
  talents().on(EventType.Talent_Red, heard, heard)
  pages(3)
  learn([HERO, ROOT, 0], [HERO, ROOT, 1])
  hubs.services.step(2)
  expect(hubs.dots(RedDot.talent)).toEqual([1])
  expect(heard).toHaveBeenCalledOnce()
})
