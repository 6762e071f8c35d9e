import type { Sample } from '#boot/dev/sample'
import { ActivityTypeId as A } from '../week/activityTypeId.table'
import { previewLists } from './rewardList'

export default [
  { panel: 'jueDouBaoDianPanel' },
  { panel: 'shouLingBaoDianPanel', prepare: hand => hand.command('pass', { type: A.ProgressAward_ShouLing, bought: true }) },
  { panel: 'riskHandbookPassPanel', account: 'new', prepare: hand => hand.command('gate', { gate: 20 }) },
  { panel: 'diChengBaoDianPanel' },
  { panel: 'shiKongBaoDianPanel' },
  { panel: 'zhengTuBaoDianPanel', prepare: hand => hand.command('pass', { type: A.ProgressAward_ZhengTu, exp: 3000 }) },
  { panel: 'awakeningBaoDianPanel' },
  { panel: 'tianYuzhengBaBaoDianPanel' },
  { panel: 'farmActivityBaoDianPanel' },
  { panel: 'progressRewardsBuyPanel', params: () => A.ProgressAward_islandwarBaoDian },
  { panel: 'progressRewardsBuyPanel', name: 'farm', params: () => A.ProgressAward_ZhuangYuan },
  { panel: 'jueDouBaoDianLoginPanel', account: 'new', prepare: hand => hand.command('gate', { gate: 25 }) },
  { panel: 'shouLingBaoDianLoginPanel' },
  { panel: 'maoXianBaoDianLoginPanel' },
  { panel: 'shiKongBaoDianLoginPanel' },
  { panel: 'diChengBaoDianLoginPanel' },
  { panel: 'zhengTuBaoDianLoginPanel' },
  { panel: 'awkeningBaoDianLoginPanel' },
  { panel: 'progressRewardsPeviewPanel', params: () => previewLists(A.ProgressAward_JueDou) },
  {
    panel: 'peerlessBaoDianPanel',
    prepare: hand => hand.command('pass', { type: A.ProgressAward_Peerless4, exp: 3, bought: true }),
    act: hand => hand.tap('btn/btn4'),
  },
  {
    panel: 'peerlessBaoDianPanel',
    name: 'firstDay',
    prepare: hand => hand.command('activity', { type: A.ProgressAward_Peerless5, fresh: true }),
  },
  { panel: 'gardenActivityBaoDianPanel', prepare: hand => hand.command('pass', { type: A.ProgressAward_Garden, bought: true }) },
  { panel: 'peerlessBaoDianBuyPanel', params: () => A.ProgressAward_Garden },
  { panel: 'peerlessBaoDianLoginPanel' },
] satisfies Sample[]
