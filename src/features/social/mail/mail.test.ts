import { expect, test } from 'vitest'
import { ItemId } from '#config/items/itemId.table'
import { PanelId } from '#config/panels/panelId.table'
import { RedDot } from '#config/redDots/redDotId.table'
import { now } from '#core/time/systemDateInfo'
import { dataHub, managerHub } from '#hubs'
import { screenClient } from '#testing/screenClient'
import { EmailBatchRequest, EmailsMessage } from './messages'

const dot = () => managerHub.redDotManager.getPopCountById(RedDot.email)
const clubMoney = () => dataHub.itemInfoList.getItemInfoByTempId(ItemId.MONEY_ITEMID_CLUB_Coin)?.count ?? 0

test('a mail is read and claimed, then all are claimed and deleted', async () => {
  const client = await screenClient()
  await client.closeAll()
  await client.tap('fightPanel:iconGroup0/icon4')
  await client.shown('emailPanel')
  const titles = () => dataHub.emailInfo.getAllEamilInfo().map(({ title }) => title)
  expect(titles()).toEqual(['维护补偿', '丰收节的礼物', '公会的谢礼', '版本更新说明', '七日同行礼', '欢迎来到晨曦大陆'])
  expect(dot()).toBe(1)

  const before = clubMoney()
  await client.tap('emailList/#2/bg')
  expect([client.text('subjectLabel'), client.isShown('awardPart/stamp')]).toEqual(['公会的谢礼', false])
  await client.tap('getBtn')
  await client.shown('getItemPanel')
  expect(clubMoney()).toBe(before + 600)
  managerHub.uiManager.closePanel(PanelId.getItemPanel)
  await client.run()
  expect([client.text('getBtn/label'), client.isShown('awardPart/stamp')]).toEqual(['确定', true])
  await client.tap('getBtn')
  expect([client.panels[0], titles().indexOf('公会的谢礼')]).toEqual(['emailPanel', 3])

  await client.tap('onekeyGetBtn')
  await client.closeAll()
  await client.open('emailPanel')
  expect([titles()[0], dot()]).toEqual(['版本更新说明', 1])
  await client.tap('emailList/#0/bg')
  await client.tap('getBtn')
  expect(dot()).toBe(0)
  await client.tap('onekeyDelBtn')
  await client.tap('=确定')
  expect([titles(), client.isShown('noEmailBg')]).toEqual([[], true])

  // An empty mailbox asks the server for nothing.
  expect(['onekeyGetBtn', 'onekeyDelBtn'].map(name => client.node(`${name}/btn`).gray)).toEqual([true, true])
  await client.tap('onekeyGetBtn')
  await client.tap('onekeyDelBtn')
  expect(client.game.script.received(EmailBatchRequest)).toEqual([{ kind: 1 }, { kind: 2 }])
  await client.command('mail')
  expect([client.cells('emailList').length, client.isShown('noEmailBg'), dot()]).toEqual([1, false, 1])
})

test('a claim that is lost with the connection takes nothing, and works after the new log-in', async () => {
  const client = await screenClient()
  const before = clubMoney()
  await client.open('emailPanel')
  await client.loseConnection(() => client.tap('onekeyGetBtn'))
  expect([clubMoney(), dot()]).toEqual([before, 1])
  await client.closeAll()
  await client.open('emailPanel')
  await client.tap('onekeyGetBtn')
  expect(clubMoney()).toBe(before + 600)
})

test.each([7, 12])('a row shows all %i attachments within its strip', async count => {
  const client = await screenClient()
  const items = Array.from({ length: count }, (_, i) => ({
    id: i,
    tempId: ItemId.EQUIP_STONE,
    count: i + 2,
    level: 0,
    exp: 0,
    propertyStr: '',
  }))
  const mail = { id: 999, type: 0, title: '', content: '', sendTime: now(), state: 0, overdueTime: now(), items }
  await client.open('emailPanel')
  await client.push(EmailsMessage, { mails: [mail] })
  await client.run()
  expect(client.cells('emailList/#0/itemList')).toHaveLength(count)
  await client.tap(`emailList/#0/itemList/#${count - 1}`)
  expect(client.panels[0]).not.toMatch(/^email/)
})
