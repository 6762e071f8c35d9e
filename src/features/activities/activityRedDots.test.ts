import { expect, test, vi } from 'vitest'
import { EventType as E } from '#config/eventType.table'
import { AlertType } from '#config/panels/alertType'
import { PanelId as P } from '#config/panels/panelId.table'
import { RedDot } from '#config/redDots/redDotId.table'
import type { EventDispatcherBase } from '#core/eventDispatcherBase'
import { DAY_SEC } from '#core/time/durations'
import { now } from '#core/time/systemDateInfo'
import { productAt } from '#features/payments/pack/packProduct'
import { RechargeFamily } from '#features/payments/recharge/rechargeFamily.table'
import { configHub, dataHub, managerHub } from '#hubs'
import { staleDots } from '#testing/monkey/staleDots'
import { newShopper, passMidnight } from '#testing/screen/shopping'
import { screenClient } from '#testing/screenClient'
import { OutfitSaleMessage } from './week/messages'

const count = (redDotId: number) => managerHub.redDotManager.getPopCountById(redDotId)

test('outfit offers light a dot to claim and a dot until they are seen', async () => {
  const client = await screenClient()
  const { activityInfo } = dataHub
  const offers = [...activityInfo.getXuanZhangTeMaiList(1)!.values()]
  const dots = () => [count(RedDot.xuanZhangTeMaiShape), count(RedDot.xuanZhangTeMaiShapeClick)]
  const tell = (endTime: number) =>
    client.push(OutfitSaleMessage, { offers: [{ ...offers[0], buyTimes: 2, awardTimes: 1, endTime }] })
  await tell(0)
  expect(dots()).toEqual([0, 1])
  await tell(now() + DAY_SEC)
  expect(dots()).toEqual([1, 1])
  await client.push(OutfitSaleMessage, { offers: [] })
  expect(dots()).toEqual([0, 1])
  for (const offer of offers) activityInfo.setXuanZhangTeMaiKeyClick(offer)
  expect(dots()).toEqual([0, 0])
})

test('a card calls once a day while it is valid, and not while its panel is closed', async () => {
  const client = await screenClient()
  const welfare = dataHub.wonderActivityInfo
  const type = configHub.privilegeCardTemplateList.CardType_GemPerks
  for (const [validFor, claimedAgo, lit] of [
    [DAY_SEC, DAY_SEC, 1],
    [DAY_SEC, 0, 0],
    [-1, DAY_SEC, 0],
  ]) {
    welfare.privilegeDataList.set(type, { type, validDate: now() + validFor, dailyAward: now() - claimedAgo } as never)
    managerHub.gameDispatcher.event(E.Across_Date_Update)
    await client.run()
    expect(count(RedDot.gemPerks)).toBe(lit)
  }
  vi.spyOn(welfare, 'getSupremePrivilegeRed').mockReturnValue(false)
  expect(count(RedDot.supremePrivilegeRed)).toBe(1)
  const isOpen = vi.spyOn(managerHub.systemOpenTester, 'isCanShow').mockReturnValue(false)
  welfare.event(E.SupremePrivilege_AlertRed_Update)
  expect(count(RedDot.supremePrivilegeRed)).toBe(0)
  isOpen.mockRestore()
  await client.command('gate', { gate: 307 })
  expect(count(RedDot.supremePrivilegeRed)).toBe(1)
  AlertType.saveAlert(AlertType.SupremePrivilege_Red)
  welfare.event(E.SupremePrivilege_AlertRed_Update)
  expect(count(RedDot.supremePrivilegeRed)).toBe(0)
})

test('the dot that greets the opening of the ten draws stays until the next gate', async () => {
  const client = await screenClient()
  const { customTenDrawInfo: draws } = dataHub
  vi.spyOn(draws, 'isCanGetReward').mockReturnValue(false)
  draws.setTenDrawRedDot(true)
  managerHub.gameDispatcher.event(E.Across_Date_Update)
  await client.run()
  expect(count(RedDot.customTenDraw)).toBe(1)
  dataHub.selfPlayerInfo.reGateEvent()
  expect(count(RedDot.customTenDraw)).toBe(0)
})

test('a pass greets the player when its gate is crossed, and not at a log-in or a retry', async () => {
  const client = await screenClient()
  const gate = configHub.systemOpenTemplateList.getTmpByPanelId(P.jueDouBaoDianPanel)!.open_gate
  const show = vi.spyOn(managerHub.uiManager, 'showPanel')
  const greetings = () => show.mock.calls.filter(([id]) => id === P.jueDouBaoDianLoginPanel).length
  client.player.drop()
  await client.until(() => client.player.link, 'the reconnect', 30_000)
  await client.run(1000)
  expect(greetings()).toBe(0)
  for (const [passed, times] of [
    [gate - 1, 0],
    [gate, 1],
  ]) {
    await client.command('gate', { gate: passed })
    expect(greetings()).toBe(times)
  }
  dataHub.selfPlayerInfo.reGateEvent(true)
  expect(greetings()).toBe(1)
})

test('each dot follows its own question after its own event', async () => {
  await screenClient()
  const {
    wonderActivityInfo: welfare,
    wishBoxInfo,
    dailyDealInfo,
    missionInfoList,
    progressAwardInfo,
    xinshouTehuiInfo,
  } = dataHub
  const rules: [dot: number, source: EventDispatcherBase, question: string, event: string][] = [
    [RedDot.cumulativeRecharge, welfare, 'getCumlativeRed', E.CumulativeRecharge_get],
    [RedDot.sevenDayStandard, missionInfoList, 'getRedByTaskType', E.Mission_Info_Update],
    [RedDot.wishBox, wishBoxInfo, 'getRedDot', E.WishBox_Red],
    [RedDot.douCat, wishBoxInfo, 'getDouMaoRedDot', E.DouCat_Red],
    [RedDot.dailyDeal, dailyDealInfo, 'getDailyDealRedDot', E.DailyDeal_RedDot],
    [RedDot.dailyAttendance, welfare, 'getDailyAttRed', E.DailyAttendance_GetAward],
    [RedDot.exclusivePrivilege, welfare, 'getPrivilegeRed', E.Privilege_Info_Update],
    [RedDot.jiTianGift, welfare, 'getJiTianGiftRed', E.JiTianGift_Get_Update],
    [RedDot.xinshoutehui, xinshouTehuiInfo, 'getRedState', E.XinshouTehui_Info],
    [RedDot.peerlessBaoDian, progressAwardInfo, 'getRedDot', E.ProgressAward_Red],
  ]
  vi.spyOn(managerHub.systemOpenTester, 'isCanShow').mockReturnValue(true)
  for (const [dot, source, question, event] of rules)
    for (const isLit of [true, false]) {
      vi.spyOn(source as unknown as Record<string, () => boolean>, question).mockReturnValue(isLit)
      source.event(event)
      expect(count(dot), question).toBe(Number(isLit))
    }

  // The book of the island war stays dark in the war's first stage.
  vi.spyOn(progressAwardInfo, 'getRedDot').mockReturnValue(true)
  for (const stage of [1, 2]) {
    dataHub.islandwarInfo.currentStage = stage
    progressAwardInfo.event(E.ProgressAward_Info, { actType: 0 })
    expect(count(RedDot.zhengBaActivityBaodian)).toBe(stage - 1)
  }
})

test('what was claimed or seen today calls again after midnight, without a new log-in', async () => {
  const client = await screenClient()
  const dots = () => [RedDot.exclusivePrivilege, RedDot.supremePrivilegeRed, RedDot.gemPerks, RedDot.chaozhiGift].map(count)
  for (const family of [RechargeFamily.Type_GemPerks, RechargeFamily.Type_SupremeONE])
    await client.command('pay', { product: configHub.rechargeTemplateList.getList(2, family)[0].id })
  await client.closeAll()
  for (const type of dataHub.wonderActivityInfo.privilegeDataList.keys()) {
    managerHub.wonderActivityMessageSender.sendPrivilegeAwardGet(type)
    await client.closeAll()
  }
  for (const alert of [AlertType.SupremePrivilege_Red, AlertType.Chaozhi_Red]) AlertType.saveAlert(alert)
  dataHub.wonderActivityInfo.event(E.SupremePrivilege_AlertRed_Update)
  dataHub.chaozhiGiftInfo.event(E.ChaozhiGift_Info)
  expect(dots()).toEqual([0, 0, 0, 0])
  await client.command('time', { skip: DAY_SEC * 1000 })
  await client.closeAll()
  expect(dots()).toEqual([1, 1, 1, 1])
})

test('offers that end unclaimed while the player is there leave no dot behind', async () => {
  const { client } = await newShopper()
  const buy = (family: number) => client.command('pay', { product: productAt(family)?.id, index: 1 })
  await buy(RechargeFamily.Type_ShuangziHero)
  await buy(RechargeFamily.Type_XuanZhangTeMai)
  expect(count(RedDot.shuangziAwardRed)).toBe(1)
  for (let days = 0; days < 8; days++) await passMidnight(client)
  expect(count(RedDot.shuangziAwardRed)).toBe(0)
  expect(await staleDots(client)).toEqual([])
})
