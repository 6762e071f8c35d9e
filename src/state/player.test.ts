import { beforeEach, describe, expect, test, vi } from 'vitest'
import { ConditionType } from '#config/defines/conditionType.table'
import { ConditionTemplateInfo } from '#config/defines/defineTable'
import { EventType } from '#config/eventType.table'
import { GateTemplateInfo } from '#config/gates/gateTemplateList'
import { StageTemplateInfo } from '#config/heroes/stageTemplateList'
import { ItemId, PayType } from '#config/items/itemId.table'
import { ItemTemplateInfo } from '#config/items/itemTemplateList'
import { PanelId } from '#config/panels/panelId.table'
import { RoleShapeTemplateInfo } from '#features/growth/outfit/roleShapeTemplateList'
import { configHub, dataHub } from '#hubs'
import { rows, testHubs } from '#testing/testHubs'

const tables = {
  itemtemplateList: rows(ItemTemplateInfo, { id: ItemId.MONEY_ITEMID_COOPER, name: '金币', get_deploy: '1' }),
  gateTemplateList: rows(GateTemplateInfo, ...Array.from({ length: 12 }, (_, i) => ({ id: i + 1 }))),
  stageTemplateList: rows(StageTemplateInfo, { type: 1, maxLevel: 20, needStageStone: 5 }, { type: 1, stage: 1, maxLevel: 30 }),
  roleShapeTemplateList: rows(RoleShapeTemplateInfo, { id: 5, maleShow: '51', femaleShow: '52' }),
  conditionTemplateList: rows(
    ConditionTemplateInfo,
    { id: ConditionType.GateMonsterLevel, value: '10' },
    { id: ConditionType.VideoBattleSpeed, value: '0,1|5,2' },
    { id: ConditionType.Create_Role_Gift_Show, value: '7' },
    { id: ConditionType.Lead_Awaken_Proportion, value: '3' },
  ),
}

let hubs: ReturnType<typeof testHubs>
const player = () => dataHub.selfPlayerInfo

beforeEach(() => {
  hubs = testHubs(tables)
})

test.each([
  [11, 12],
  [12, 12],
  [13, 10],
  [14, 11],
  [15, 12],
  [16, 10],
])('after gate %i come the waves of gate %i', (gate, waves) => {
  player().updateGate(gate)
  expect(player().currentGateId).toBe(gate)
  expect(player().nextGateTempList?.[0].id).toBe(waves)
})

test('the gift for new characters opens when its gate is passed live', () => {
  const opened = () => hubs.told.filter(([name, panel]) => name === 'popUp' && panel === PanelId.createRoleGift).length
  player().updateCreateRoleGiftState(0)
  player().updateGate(7)
  expect(opened()).toBe(0)
  player().updateGate(6)
  player().updateGate(7)
  expect(opened()).toBe(1)
})

test('a rise of the power that waits is shown with the next, but never as a loss', () => {
  const shown: [base: number, added: number][] = []
  player().createFightNum = (base, added) => {
    shown.push([base, added])
    return { waitsFrom: base, dispose() {} }
  }
  player().sendFightUp(100, 200)
  player().sendFightUp(150, 180)
  // Much was taken off meanwhile.
  player().sendFightUp(40, 60)
  expect(shown).toEqual([
    [100, 100],
    [100, 80],
    [40, 20],
  ])
})

test('replays run at their speed again after another log-in', () => {
  player().updateGate(5)
  expect(dataHub.battleSpeed[2]).toBe(2)
  dataHub.clear()
  expect(dataHub.battleSpeed[2]).toBe(1)
  player().updateGate(5)
  expect(dataHub.battleSpeed[2]).toBe(2)
})

describe('the verdict on a won chapter', () => {
  const gateController = { doNextGate: vi.fn(), showFailPanel: vi.fn(), reCurGate: vi.fn() }
  const called = () => Object.entries(gateController).flatMap(([name, call]) => (call.mock.calls.length ? [name] : []))

  beforeEach(() => {
    for (const call of Object.values(gateController)) call.mockClear()
    hubs.scene({ type: 1, gateController })
    dataHub.battleSpeed[1] = 2
    player().updateGate(3)
  })

  test.each([
    ['accepted', 1, null, 500, 'doNextGate', 4],
    ['refused before the player', 0, null, 500, 'showFailPanel', 3],
    ['refused behind a panel', 0, {}, 1000, 'reCurGate', 3],
  ])('%s', (_, result, panel, pause, next, gate) => {
    hubs.answers.getCurrentPanel = panel
    hubs.answers.getCurMainView = { panelInfo: { panelId: PanelId.fightPanel } }
    player().gatePassRes(result)
    expect(player().currentGateId).toBe(gate)
    hubs.services.step(1, pause - 1)
    expect(called()).toEqual([])
    hubs.services.step(1, 2)
    expect(called()).toEqual([next])
  })
})

test.each([
  ['a stage with its stones', 20, 0, 0, 5, true],
  ['a stage without', 20, 0, 0, 4, false],
  ['no stage behind the last', 30, 1, 1e9, 99, false],
  ['nine levels', 11, 0, 1e9, 0, false],
  ['ten levels', 10, 0, 100, 0, true],
  ['ten levels too dear', 10, 0, 99, 0, false],
])('level dot: %s', (_, level, stage, copper, stones, expected) => {
  vi.spyOn(configHub.leadLevelTeamplateList, 'getInfo').mockReturnValue({ id: 0, needGold: 10 } as never)
  player().moneyInfo.updateCopper(copper)
  player().moneyInfo.updateStageStone(stones)
  player().updateLevelStage(level, stage)
  expect(player().getLevelRedDot()).toBe(expected)
})

test('an awakened leader at the cap has no level dot: the awakening has its own', () => {
  vi.spyOn(configHub.stageTemplateList, 'getLeadTemp').mockReturnValue({ maxLevel: 20, needStageStone: 5 } as never)
  player().moneyInfo.updateStageStone(5)
  player().updateLevelStage(20, 0)
  expect(player().getLevelRedDot()).toBe(true)
  player().awakenStageCount = 1
  player().updateLevelStage(20, 0)
  expect(player().getLevelRedDot()).toBe(false)
})

test('missing money is told only when asked for', () => {
  const { moneyInfo } = player()
  moneyInfo.updateCopper(9)
  expect([moneyInfo.checkMoneyEnough(PayType.Copper, 9, true), moneyInfo.checkMoneyEnough(PayType.Copper, 10)]).toEqual([
    true,
    false,
  ])
  expect(hubs.told).toEqual([])
  expect(moneyInfo.checkMoneyEnough(PayType.Copper, 10, true)).toBe(false)
  expect(hubs.told).toEqual([
    ['showFloatTip', '金币不足'],
    ['showItemGetPathTips', ItemId.MONEY_ITEMID_COOPER],
  ])
})

test('a look shows the figure of the player’s sex and tells only changes', () => {
  const heard: number[] = []
  player().on(EventType.SelfPlayerShape_Update, heard, () => heard.push(player().roleShapeFigureId))
  player().setRoleShapeId(5)
  player().setRoleShapeId(5)
  player().setUserSex(2)
  player().setRoleShapeId(6)
  player().setMountId(6)
  expect(heard).toEqual([51, 52])
  expect([player().roleShapeFigureId, player().mountFigureId]).toEqual([0, 7102])
})
