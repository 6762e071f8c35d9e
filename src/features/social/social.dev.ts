import { devCommand } from '#boot/dev/devCommand'
import type { SidePage } from '#engine/browser/sidePages'

export default {
  title: 'Social',
  actions: [
    {
      name: 'Mail',
      fields: [{ name: 'title', value: '测试邮件' }, { name: 'item' }, { name: 'count', value: '1' }],
      run: (title, item, count) => devCommand('mail', { title, item, count }),
    },
    {
      name: 'Join a club',
      fields: [
        { name: 'place in the ranks', value: '1' },
        { name: 'duty', choices: () => ['4 member', '2 vice-president', '1 president'] },
      ],
      run: (place, duty) => devCommand('club', { place, duty: Number.parseInt(duty, 10) }),
    },
    { name: 'Be removed from the club', run: () => devCommand('clubKick') },
    {
      name: 'A neighbour acts',
      fields: [{ name: 'act', choices: async () => (await devCommand('act')) as string[] }],
      run: name => devCommand('act', { name }),
    },
    {
      name: 'Neighbours act by themselves',
      fields: [{ name: 'state', choices: () => ['on', 'off'] }],
      run: state => devCommand('lively', { on: state === 'on' }),
    },
  ],
} satisfies SidePage
