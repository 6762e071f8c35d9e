import { devCommand } from '#boot/dev/devCommand'
import type { SidePage } from '#engine/browser/sidePages'
import { managerHub } from '#hubs'

export default {
  title: 'Messages',
  actions: [
    {
      name: 'Float',
      fields: [{ name: 'text', value: '金币不足' }],
      run: text => managerHub.tipsManager.showFloatTip(text),
    },
    {
      name: 'Ask',
      fields: [{ name: 'text', value: '确定花费 <font color=#e0761a>500 金币</font> 打开王室宝箱吗？' }],
      run: desc =>
        new Promise(onBtn1Click => managerHub.tipsManager.showDialogTip2({ desc, onBtn1Click: () => onBtn1Click('yes') })),
    },
    {
      name: 'As the server',
      fields: [
        { name: 'message', value: 'FloatTipsMessage', choices: async () => (await devCommand('messages')) as string[] },
        { name: 'value, as JSON', value: '{"kind":1,"text":"你好"}' },
      ],
      run: (message, value) => devCommand('push', { message, value: JSON.parse(value || '{}') }),
    },
  ],
} satisfies SidePage
