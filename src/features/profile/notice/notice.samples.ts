import type { Sample } from '#boot/dev/sample'
import { dataHub, managerHub } from '#hubs'

const RULE = '每日可免费挑战 5 次，胜利后获得积分，赛季结束时按排名发放奖励。'

export default [
  { panel: 'noticePanel' },
  {
    panel: 'playerRullerPanel',
    params: () => ({ desc: Array.from({ length: 12 }, (_, i) => `${i + 1}. ${RULE}`).join('<br>') }),
  },
  {
    panel: 'playerRullerAgePanel',
    account: 'none',
    prepare: () => managerHub.showLoadingView(),
    params: () => ({ title: '适龄提示', desc: dataHub.ageNoticInfo?.info }),
  },
] satisfies Sample[]
