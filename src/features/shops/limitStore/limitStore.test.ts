import { expect, test, vi } from 'vitest'
import { PanelId } from '#config/panels/panelId.table'
import { dataHub, managerHub } from '#hubs'
import { screenClient } from '#testing/screenClient'

test('a free pack is claimed, a paid one starts a payment, a sold-out one does nothing', async () => {
  const client = await screenClient()
  await client.open('limitStorePanel')
  await client.tap('topLayer/p3')
  const pay = vi.spyOn(managerHub.rechargeManager, 'showPay').mockImplementation(() => {})
  const claim = vi.spyOn(managerHub.limitStoreMessageSender, 'sendGetFree')

  await client.tap('itemList/~每月进阶包/btn')
  expect(pay).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ price: 48 }), 2)

  await client.tap('itemList/~每月赠礼/btn')
  expect(claim).toHaveBeenCalledExactlyOnceWith(4)
  expect(client.panels[0]).toBe('getItemPanel')
  managerHub.uiManager.closePanel(PanelId.getItemPanel)
  await client.drag('limitStorePanel:itemList', { dy: -500 })
  expect(client.text('limitStorePanel:itemList/~每月赠礼/btn/label')).toBe('已购买')
  await client.tap('limitStorePanel:itemList/~每月赠礼/btn')
  expect(claim).toHaveBeenCalledOnce()

  // Another account inherits no counts.
  const { limitStoreInfo, selfPlayerInfo } = dataHub
  expect(limitStoreInfo.getBuyCount(4, 401)).toBe(1)
  selfPlayerInfo.userId = -1
  limitStoreInfo.receiveUpdateInfo({ type: 3, openDay: 1, endTime: 0, reset: 0, packs: [] })
  expect(limitStoreInfo.getBuyCount(4, 401)).toBe(0)
})

test('only the end of the shown store closes it', async () => {
  const client = await screenClient()
  await client.open('limitStorePanel')
  const ended = (type: number) => {
    dataHub.limitStoreInfo.receiveUpdateInfo({ type, openDay: 1, endTime: 1, reset: 0, packs: [] })
    return client.run()
  }
  await ended(3)
  expect(client.isOpen('limitStorePanel')).toBe(true)
  await ended(2)
  expect(client.isOpen('limitStorePanel')).toBe(false)
})
