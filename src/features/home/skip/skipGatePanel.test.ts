import { expect, test, vi } from 'vitest'
import { middleOf } from '#boot/dev/nodePaths'
import type { GuideTemplateInfo } from '#config/guide/guideTemplateList'
import { configHub, dataHub, managerHub } from '#hubs'
import { FloatTipsMessage } from '#net/messages'
import { screenClient } from '#testing/screenClient'
import { skipTarget } from './skipTarget'

const SCROLL = 1318001

test('a scroll skips five gates and is used up; with no gate in reach nothing is sent', async () => {
  const client = await screenClient()
  await client.command('gate', { gate: 250 })
  const scrolls = dataHub.itemInfoList.getItemCount(SCROLL)
  await client.tap('fightPanel:skipBtn')
  await client.command('give', { item: SCROLL, count: 1 })
  await client.backTo('skipGatePanel')
  expect(client.texts('cell')[0]).toBe(String(scrolls + 1))
  await client.tap('skipGatePanel:sureBtn')
  await client.shown('skipResultPanel')
  expect([client.text('curLabel'), client.text('nextLabel'), client.isOpen('skipGatePanel')]).toEqual([
    '第251关',
    '第256关',
    false,
  ])
  expect([dataHub.selfPlayerInfo.currentGateId, dataHub.itemInfoList.getItemCount(SCROLL)]).toEqual([255, scrolls])
  await client.tap({ x: 360, y: 1050 })
  expect(client.isOpen('skipResultPanel')).toBe(false)

  const send = vi.spyOn(managerHub.commonMessageSender, 'sendSkipGate')
  await client.open('skipGatePanel')
  await client.command('gate', { gate: 700 })
  await client.tap('skipGatePanel:sureBtn')
  expect(send).not.toHaveBeenCalled()
  expect(client.texts()).toContain('当前没有可以跳过的关卡')
})

test('only a refusal allows to ask again for a skip, not a new day', async () => {
  const client = await screenClient()
  await client.command('gate', { gate: 250 })
  await client.open('skipGatePanel')
  const send = vi.spyOn(managerHub.commonMessageSender, 'sendSkipGate').mockImplementation(() => {})
  await client.tap('sureBtn')
  managerHub.uiManager.renewPanels()
  await client.tap(middleOf(client.node('sureBtn')))
  expect(send).toHaveBeenCalledOnce()
  await client.push(FloatTipsMessage, { kind: 1, text: '战力不足' })
  await client.tap('sureBtn')
  expect(send).toHaveBeenCalledTimes(2)
})

test('the target ends at the power, before a step of the guide and at the last gate', async () => {
  await screenClient()
  const { monsterTemplateList, mainBattleTemplateList, guideTemplateList } = configHub
  expect(skipTarget(400, monsterTemplateList.getPowerThreshold(402), 10).gate).toBe(402)
  const last = mainBattleTemplateList.MaxGateId
  expect(skipTarget(last - 2, Number.POSITIVE_INFINITY, 10).gate).toBe(last)
  const guide = { gate_id: 404 } as GuideTemplateInfo
  vi.spyOn(guideTemplateList, 'checkHasGuideByGateId').mockImplementation(gate => (gate === guide.gate_id ? guide : null))
  expect(skipTarget(400, Number.POSITIVE_INFINITY, 10)).toEqual({ gate: 403, guide })
})
