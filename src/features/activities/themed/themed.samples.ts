import type { Sample } from '#boot/dev/sample'
import { ActivityTypeId as A } from '../week/activityTypeId.table'

export default [
  { panel: 'starPatternActivityPanel' },
  { panel: 'shenBingLiQiPanel' },
  {
    panel: 'shenBingLiQiPanel',
    name: 'again',
    prepare: hand => hand.command('activity', { type: A.Type_ShenBingLiQiActivity, variant: 2 }),
    act: hand => hand.tap('rightBtn'),
  },
  { panel: 'witchExpressPanel' },
  { panel: 'mountGiftAwardPanel' },
  { panel: 'gemGiftPanel' },
  { panel: 'shuangziActivityPanel' },
  { panel: 'shuangziActivityPanel', name: 'fashion', act: hand => hand.tap('fashionBtn'), restMs: 1700 },
] satisfies Sample[]
