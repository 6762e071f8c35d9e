import type { Sample } from '#boot/dev/sample'
import { dataHub } from '#hubs'

const titled = (title: string) => () => dataHub.emailInfo.getAllEamilInfo().find(mail => mail.title === title)!

export default [
  { panel: 'emailPanel' },
  { panel: 'emailPanel', name: 'empty', account: 'new', prepare: hand => hand.command('gate', { gate: 5 }) },
  { panel: 'emailContentPanel', params: titled('维护补偿') },
  { panel: 'emailContentPanel', name: 'many', params: titled('丰收节的礼物') },
  { panel: 'emailContentPanel', name: 'taken', params: titled('七日同行礼') },
  { panel: 'emailContentPanel', name: 'long', params: titled('版本更新说明') },
] satisfies Sample[]
