import type { Sample } from '#boot/dev/sample'
import { configHub, managerHub } from '#hubs'

export default [
  {
    panel: 'dialogTipPanel',
    params: () => ({ desc: '确定花费 <font color=#e0761a>500 金币</font> 打开王室宝箱吗？', noAlertType: 1 }),
  },
  {
    panel: 'dialogTipPanel',
    name: 'notice',
    params: () => ({ desc: '与服务器的连接已断开，请重新登录。', type: 1, hideCloseBtn: true }),
  },
  {
    panel: 'skillTips',
    open: () => managerHub.tipsManager.showSkillTips(configHub.skillTemplateList.getAll()[0].id, 1, true, 0),
  },
] satisfies Sample[]
