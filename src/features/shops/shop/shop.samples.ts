import type { Hand } from '#boot/dev/hand'
import type { Sample } from '#boot/dev/sample'
import { dataHub, managerHub } from '#hubs'
import { ShopType } from './shopType'

export default [
  {
    panel: 'normalShopPanel',
    prepare() {
      const [, second] = dataHub.shopInfo.getShopList(ShopType.Shop_Gold)
      managerHub.shopMessageSender.sendBuy(second, dataHub.shopInfo.getShopItemBuyCount(second))
    },
  },
  { panel: 'normalShopPanel', name: 'new', account: 'new', prepare: hand => hand.command('gate', { gate: 12 }) },
  { panel: 'balanceShopPanel' },
  { panel: 'pointsShopPanel' },
  { panel: 'tenTemplesPanel' },
  { panel: 'xinWenShopPanel' },
  { panel: 'valorBattleShopPanel' },
  { panel: 'valorBattleShopPanel', name: 'farm', params: () => 2 },
  ...([1, 2, 3] as const).map(n => ({
    panel: `leaderCopyShop${n}Panel` as const,
    prepare: (hand: Hand) => hand.command('leaderCopy', { gate: 26 }),
  })),
] satisfies Sample[]
