/*
 * Tests SettingInfo together with its idle timer against small fake hubs. The fakes keep storage,
 * owned heroes and tick callbacks in variables of this file, which the tests fill and inspect
 * directly. Before each test the hubs are published anew and a fresh SettingInfo is made, so its
 * settings are read from storage again on first use.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest'
import { EventType } from '#config/eventType.table'
import { ItemStateType } from '#config/items/itemStateType'
import { publishHubs } from '#hubs'
import { SettingInfo } from './settingInfo'

const stored = new Map<string, string>()
const panels = { hasShowPanel: vi.fn(() => false), showPanel: vi.fn(), onStagePress: vi.fn() }
const audio = { setMusicVolume: vi.fn(), setSoundVolume: vi.fn() }
let ticks: ((elapsed: number) => void)[]
let open: boolean
let info: SettingInfo

/**
 * Look 1 needs two of item 501, look 2 needs one of item 502, and look 3 names no item. Id 4 is
 * left out on purpose to stand for an unknown look.
 */
const looks = new Map([
  [1, { id: 1, getNeedItemInfo: () => [501, 2, 0] }],
  [2, { id: 2, getNeedItemInfo: () => [502, 1, 0] }],
  [3, { id: 3, getNeedItemInfo: () => undefined }],
])
const bag = new Map([
  [501, 1],
  [502, 1],
])
const heroes = new Set<number>()

beforeEach(() => {
  vi.clearAllMocks()
  stored.clear()
  heroes.clear()
  ticks = []
  open = true
  // The casts to never let the fakes hold just the members that these tests reach.
  publishHubs({
    configHub: {
      conditionTemplateList: { getSettingEfficiencyTimes: () => [0, 60, 10, 300] },
      roleShapeTemplateList: {
        getTemp: (id: number) => looks.get(id) ?? null,
        getList: (kind: number) => (kind === 1 ? [...looks.values()] : []),
      },
      itemtemplateList: {
        // Item 502 gets the category of a hero's skin, so look 2 also depends on hero 7001.
        getTemp: (id: number) => ({ id, category_id: id === 502 ? 100 : 1, heroSkin: { heroId: 7001, skinId: 9 } }),
      },
      itemStateType: ItemStateType,
    } as never,
    dataHub: {
      itemInfoList: { getItemCount: (id: number) => bag.get(id) ?? 0 },
      heroInfoList: { getHeroItemInfo: (id: number) => heroes.has(id) || null },
      selfPlayerInfo: { headId: 0, selfPlayerInfoUpdate: () => info.event('player') },
    } as never,
    managerHub: {
      audioManager: audio,
      uiManager: panels,
      systemOpenTester: { isCanShow: () => open },
      sdkApi: {
        readKV: (key: string) => stored.get(key) ?? null,
        writeKV: (key: string, value: string) => stored.set(key, value),
      },
      tickManager: {
        addTick: (tick: (elapsed: number) => void, target: object) => ticks.push(tick.bind(target)),
        // Dropping the last callback is enough here, as a single timer adds them.
        removeTick: () => ticks.pop(),
      },
    } as never,
  })
  info = new SettingInfo()
})

describe('settings', () => {
  test('have their defaults, and keep the order in which they were first set', () => {
    // Id 555 shows the fallback of 1 for an id without a default.
    expect([1, 101, 1002, 555].map(id => info.getSetting(id))).toEqual([1, 2, 0, 1])
    info.setSettng(1, 0)
    info.setSettng(2, 0)
    info.setSettng(1, 1)
    info.setSettng(1, 1)
    info.setSettng(3, 0, true)
    // Setting 1 changed last but stays in front, since a Map keeps the place of an existing key.
    // Setting 3 is missing because it was set without saving.
    expect(stored.get('Setting')).toBe('1,1|2,0')
    // The repeated setSettng(1, 1) adds no volume call, because the value did not change.
    expect([audio.setMusicVolume.mock.calls, audio.setSoundVolume.mock.calls]).toEqual([[[0], [1]], [[0]]])
    expect(info.getSetting(3)).toBe(0)
  })

  test('are read as they were stored, a later pair over an earlier one', () => {
    // The pair x has no number and no value, so it is dropped, and 1,1 replaces 1,0.
    stored.set('Setting', '1,0|101,3|1,1|x|4,0')
    expect([1, 101, 4].map(id => info.getSetting(id))).toEqual([1, 3, 0])
  })
})

describe('looks', () => {
  test('add up over the lists of all kinds, and end with the session', () => {
    info.updateHeadState(1, [{ id: 10, state: 0, stars: 4 }])
    info.updateHeadState(3, [{ id: 30, state: 99, stars: 4 }])
    // Kind 1 gains no stars, so the 4 sent for look 10 is ignored, while kind 3 keeps its 4.
    expect([info.getHeadState(10), info.getRoleShapeStarNum(10), info.getRoleShapeStarNum(30)]).toEqual([0, 0, 4])
    info.clear()
    expect(info.getHeadState(10)).toBe(-1)
  })

  test('a worn one that was never listed counts as owned from then on', () => {
    const heard: unknown[] = []
    // The player event carries no argument and is therefore recorded with the default 0.
    for (const name of [EventType.Player_UpdateHeadState, EventType.Player_UpdateHead, 'player'])
      info.on(name, info, (kind: unknown = 0) => heard.push(name, kind))
    info.updateHeadId(1, 12, 0)
    info.updateHeadId(1, 12, 5)
    expect(heard).toEqual([
      ...['player_updateheadstate', 1, 'player_updatehead', 1, 'player', 0],
      ...['player_updatehead', 1, 'player', 0],
    ])
    // Still 0: the 5 of the second call is not taken over, since the look was known by then.
    expect(info.getHeadState(12)).toBe(0)
  })

  test('can be activated when the bag holds enough, a skin only with its hero, an owned one never', () => {
    const can = () => [1, 2, 3, 4].map(id => info.canHeadActive(id))
    // Look 1 lacks one item, look 2 lacks the hero, look 3 names no item and look 4 has no
    // template.
    expect(can()).toEqual([false, false, false, false])
    bag.set(501, 2)
    heroes.add(7001)
    expect(can()).toEqual([true, true, false, false])
    info.updateHeadState(1, [{ id: 1, state: 3, stars: 0 }])
    expect(can()).toEqual([false, true, false, false])
    info.checkHeadRedDot()
    // Look 2 alone keeps the head dot lit; the other list is empty.
    expect([info.getHeadRedDot(), info.getHeadKuangRedDot()]).toEqual([true, false])
  })
})

describe('the lock screen', () => {
  const wait = (seconds: number) => {
    // Each second is ten ticks of 100 ms. The copy keeps the loop steady if a callback adds or
    // removes ticks.
    for (let i = 0; i < seconds * 10; i++) for (const tick of [...ticks]) tick(100)
  }

  test('comes at the first check after the chosen time without a touch', () => {
    info.startEcoTick()
    wait(8)
    info.resetEcoTime()
    // The default choice 2 means 10 seconds. Checks fall every 3 seconds from the start, and the
    // touch at 8 does not move them: at 15 the idle time is 7, and at 18 it is exactly 10, which
    // the last wait reaches.
    wait(9)
    expect(panels.showPanel).not.toHaveBeenCalled()
    wait(1.1)
    expect(panels.showPanel.mock.calls).toEqual([[77]])
  })

  test('never comes while the system is closed, or when the player wants none', () => {
    open = false
    info.startEcoTick()
    wait(30)
    // Choice 0 means a time of 0 seconds, so changing the setting takes the tick away; choice 1
    // brings one back.
    info.setSettng(101, 0)
    expect([panels.showPanel.mock.calls.length, ticks.length]).toEqual([0, 0])
    info.setSettng(101, 1)
    expect(ticks.length).toBe(1)
  })
})
