import type { Sample } from '#boot/dev/sample'
import { ItemId } from '#config/items/itemId.table'
import { configHub, managerHub } from '#hubs'

export default [
  {
    panel: 'gourmetSupplyPanel',
    async prepare(hand) {
      await hand.command('give', { item: ItemId.GOURMET_CANDY, count: 3 })
      managerHub.gourmetSupplyMessageSender.sendUse(1, 1)
    },
  },
  { panel: 'gourmetSupplySkillTips', params: () => [configHub.gourmetSupplyTemplateList.getShowSkillList()[0], 1, false, 1] },
] satisfies Sample[]
