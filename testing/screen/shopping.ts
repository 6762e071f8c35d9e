import { vi } from 'vitest'
import { PayType } from '#config/items/itemId.table'
import { PanelId } from '#config/panels/panelId.table'
import { dataHub, managerHub } from '#hubs'
import { completePayment, readBill } from '../../server/features/shops/payments'
import type { ScreenClient } from '../screenClient'

export const moneyOf = (payType: number = PayType.Gold): number => dataHub.selfPlayerInfo.moneyInfo.getMoneyCountByType(payType)

/** Stands in for the platform's shop, which grants every order. Answers the amounts asked for, in currency units. */
export function grantPayments(client: ScreenClient): number[] {
  const amounts: number[] = []
  vi.spyOn(managerHub.sdkApi, 'showPay').mockImplementation((hundredths, _name, _gold, bill) => {
    const { productId, giftIndex } = readBill(bill)!
    amounts.push(hundredths / 100)
    completePayment(client.player, productId, giftIndex)
  })
  return amounts
}

/** Waits for the panel of obtained items and closes it. */
export async function takeAwards(client: ScreenClient): Promise<void> {
  await client.shown('getItemPanel')
  managerHub.uiManager.closePanel(PanelId.getItemPanel)
  await client.run()
}
