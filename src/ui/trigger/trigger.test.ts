/*
 * Follows jump links, given as text, through the trigger manager and compares what they ask of the
 * screen with what is expected. The test hubs collect calls to the screen in `told` and messages
 * to the server in `sent`, and are set up afresh before each test. A few rows of tables and mocked
 * answers of the data hubs put the player in the state that a case needs. The popup handler may
 * then open the named panel or another in its place, close the rest first, or refuse with a tip.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { ConditionType } from '#config/defines/conditionType.table'
import { ConditionTemplateInfo } from '#config/defines/defineTable'
import { MainBattleTemplateInfo } from '#config/gates/mainBattleTemplateList'
import { GuideTemplateInfo } from '#config/guide/guideTemplateList'
import { SystemOpenTemplateInfo } from '#config/guide/systemOpenTemplateList'
import { PanelId as P } from '#config/panels/panelId.table'
import { Trigger } from '#config/panels/trigger'
import { RedDot as R } from '#config/redDots/redDotId.table'
import { SailTotalRequest } from '#features/expeditions/sail/messages'
import { configHub, dataHub, managerHub } from '#hubs'
import { rows, testHubs } from '#testing/testHubs'

const GUIDED = 60
const LAST = 100

/**
 * `gemTipPanel` waits for gate 500, which gives the cases a closed system. Gates 50 to 100 form
 * one range, in which a skip takes a power of 2000.
 */
const tables = {
  systemOpenTemplateList: rows(SystemOpenTemplateInfo, { id: 1, panelId: P.gemTipPanel, open_gate: 500 }),
  guideTemplateList: rows(GuideTemplateInfo, { id: 7, gate_id: GUIDED }),
  mainBattleTemplateList: rows(MainBattleTemplateInfo, { min_gate: 50, max_gate: LAST, coefficient4: 2000 }),
  conditionTemplateList: rows(ConditionTemplateInfo, { id: ConditionType.EenmeyHurtRate, value: '500|10' }),
}

let hubs: ReturnType<typeof testHubs>

beforeEach(() => {
  hubs = testHubs(tables)
  configHub.init()
  Object.assign(dataHub, { serverOpenTime: 1 })
  vi.spyOn(configHub.monsterTemplateList, 'getFight').mockReturnValue(1000)
})

/** What a link has asked of the screen. */
function follow(text: string): unknown[] {
  managerHub.triggerManager.doTriggerByStr(text)
  // Taking the calls out empties the list, so a second link in the same test is not judged by the
  // calls of the first.
  return hubs.told.splice(0)
}
/**
 * The caption, the fourth field, stays empty, and `more` holds the four parameters. Fields may be
 * added behind them: `$0$1` closes all panels first, `$0$2` does not.
 */
const link = (panelId: number, more = '0$0$0$0') => `1$${panelId}$0$$${more}`
const show = (panelId: number, params: unknown[] = [0, 0, 0, 0]) => ['showPanel', panelId, params]

// An empty list means that no panel opened and no tip was shown. Types 2 and 3 reach handlers
// without an effect, while type 0 has no handler. Panel 0 does reach the popup handler, which
// stops there.
test.each<[what: string, text: string, asked: unknown[]]>([
  ['a panel with its parameters', '1$20$0$背包$5$6$7$8', [show(P.bagPanel, [5, 6, 7, 8])]],
  ['too few fields', '1$20$0$$1$2$3', []],
  ['no panel', link(0), []],
  ['an event', '2$20$0$$1$2$3$4', []],
  ['other things', '3$20$0$$a$b$c$4', []],
  ['no type', '0$20$0$$1$2$3$4', []],
  ['everything closed before', `${link(P.bagPanel)}$0$1`, [['closeAllPanel'], show(P.bagPanel)]],
  ['nothing closed before', `${link(P.bagPanel)}$0$2`, [show(P.bagPanel)]],
  ['a panel that stands alone', link(P.fightPanel), [['closeAllPanel'], show(P.fightPanel)]],
  ['a closed system', link(P.gemTipPanel), [['showFloatTip', expect.any(String)]]],
  ['the leader copy between two runs', link(P.leaderCopyMainPanel), [show(P.leaderCopySelectTeamPanel)]],
])('a link with %s', (_what, text, asked) => {
  expect(follow(text)).toEqual(asked)
})

test('the tab with a dot opens where the link leaves the choice', () => {
  const anyTab = '0$0$0$100'
  const params = [0, 0, 0, 100]
  expect(follow(link(P.goldShopPanel, anyTab))).toEqual([show(P.goldShopPanel, params)])
  // The dot moves the choice within the group of `gemPerksPanel`, but only for links with 100 as
  // their fourth parameter. `exclusivePrivilegePanel` is exempt even then.
  managerHub.redDotManager.changePopCount(R.jueDouBaoDian, 1)
  expect(follow(link(P.gemPerksPanel, anyTab))).toEqual([show(P.jueDouBaoDianPanel, params)])
  expect(follow(link(P.gemPerksPanel))).toEqual([show(P.gemPerksPanel)])
  expect(follow(link(P.exclusivePrivilegePanel, anyTab))).toEqual([show(P.exclusivePrivilegePanel, params)])
})

test('what is not running sends the player on', () => {
  const { activityInfo, wonderActivityInfo, missionInfoList } = dataHub
  // `showPanel` is the last call when a panel opens, so its id tells where the player ended up.
  const opened = (panelId: number) => (follow(link(panelId)).at(-1) as unknown[])?.[1]
  const state = {
    week: vi.spyOn(activityInfo, 'getWeekIsOpen').mockReturnValue(false),
    month: vi.spyOn(activityInfo, 'geMonthIsOpen').mockReturnValue(true),
    sales: vi
      .spyOn(activityInfo, 'getXuanZhangTeMaiPanelOpen')
      .mockImplementation(id => id !== P.xuanZhuangTeMaiRoleShapeTabView),
    total: vi.spyOn(wonderActivityInfo, 'isOpenCumulative').mockReturnValue(false),
    targets: vi.spyOn(wonderActivityInfo, 'isOpenSevenDay').mockReturnValue(false),
    logIns: vi.spyOn(wonderActivityInfo, 'showSevenLoginInfo').mockReturnValue(true),
    daily: vi.spyOn(missionInfoList, 'getDayTabRed').mockReturnValue(false),
    achieved: vi.spyOn(missionInfoList, 'getRedByTaskType').mockReturnValue(true),
  }
  // With no week running, the month is next in line. The recharge gift falls through two closed
  // offers to the log-in days, and the sale goes to the first open page in the order of
  // `saleKinds`.
  expect([
    opened(P.weekBasePanel),
    opened(P.cumulativeRechargeGiftPanel),
    opened(P.missionDailyPanel),
    opened(P.xuanZhuangTeMaiRoleShapeTabView),
  ]).toEqual([P.monthBasePanel, P.sevenLoginPanel, P.missionAchievementPanel, P.xuanZhuangTeMaiRoleMountTabView])
  state.logIns.mockReturnValue(false)
  // A dot on the daily tab outweighs the one on achievements, which is still mocked as true.
  state.daily.mockReturnValue(true)
  expect([opened(P.cumulativeRechargeGiftPanel), opened(P.missionDailyPanel)]).toEqual([P.dailyDealTabView, P.missionDailyPanel])
})

test('the wars let in who may enter', () => {
  const { islandwarInfo: war, farmInfo: farm } = dataHub
  const icon = vi.spyOn(war, 'isShowIcon').mockReturnValue(true)
  war.currentStage = 1
  // Stage 1 is the rest between wars. The panels are closed before the war is asked, so a link
  // that closes everything does so even when just a tip follows.
  expect(follow(`${link(P.islandwarMainPanel)}$0$1`)).toEqual([['closeAllPanel'], ['showFloatDesc', 10001150]])
  war.currentStage = 2
  // The first panel needs both a shown icon and a player without a rank in the war.
  expect(follow(link(P.islandwarMainPanel))).toEqual([show(P.islandwarFirstPanel)])
  icon.mockReturnValue(false)
  expect(follow(link(P.islandwarMainPanel))).toEqual([['showIslandwarPassView'], show(P.islandwarMainPanel)])
  const rest = vi.spyOn(farm, 'isClickIconShowPop').mockReturnValue(true)
  expect(follow(link(P.farmMainPanel))).toEqual([show(P.farmPopPanel)])
  rest.mockReturnValue(false)
  expect(follow(link(P.farmMainPanel))).toEqual([show(P.farmMainPanel)])
})

test('the server hears of a player who comes to the sail copies by a link', () => {
  // Drops what was sent during set-up, so that the request of the link stands alone.
  hubs.sent.length = 0
  const [[, panelId, params]] = follow(link(P.sailCopySelectPanel)) as [string, number, unknown[]][]
  // The mark at place 99 stretches the four parameters to a sparse array of 100, so that place is
  // checked by itself.
  expect([panelId, params[99]]).toEqual([P.sailCopySelectPanel, true])
  expect(hubs.sent).toEqual([{ id: SailTotalRequest.id, payload: Uint8Array.of(1) }])
})

test('a questionnaire opens in the shell', () => {
  const asked = vi.spyOn(managerHub.sdkApi, 'sdkWJX').mockImplementation(() => {})
  // Without an address the link just writes to the log. The single call expected below shows that
  // the shell was not asked this time.
  expect(follow(link(P.wenJuanStar))).toEqual([])
  dataHub.wonderActivityInfo.wenJuanStarUrl = 'https://example.com/q'
  expect(follow(link(P.wenJuanStar))).toEqual([])
  expect(asked.mock.calls).toEqual([['https://example.com/q']])
})

// The gate in question is the one after `currentGateId`: 49 asks for gate 50, the first of the
// range, where 2000 is just enough. Gates 60 and 100 are refused before power is compared, so 9999
// does not help.
test.each([
  ['with the power that its range asks for', 49, 2000, true],
  ['without it', 49, 1999, false],
  ['below the ranges, with half the power of its monsters', 20, 500, true],
  ['past a lesson of the guide', GUIDED - 1, 9999, false],
  ['past the last one', LAST - 1, 9999, false],
])('a gate is skipped %s', (_what, currentGateId, fight, may) => {
  Object.assign(dataHub.selfPlayerInfo, { currentGateId, fight })
  expect(follow(link(P.skipGatePanel))).toEqual([may ? show(P.skipGatePanel) : ['showFloatDesc', 10001541]])
})

test('a link keeps its fields', () => {
  const trigger = new Trigger()
  trigger.initWithString('3$20$1$去$a$07$$4$0$1')
  // The 4 becomes a number, but '07' stays text, or its zero would be lost when the link is
  // written out again. `toString` ends with the parameters and leaves out the two fields behind
  // them.
  expect([trigger.params, trigger.closeAllPanel, trigger.toString()]).toEqual([['a', '07', '', 4], true, '3$20$1$去$a$07$$4'])
})
