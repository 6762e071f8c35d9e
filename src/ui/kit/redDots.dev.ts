import { RedDot } from '#config/redDots/redDotId.table'
import type { SidePage } from '#engine/browser/sidePages'
import { managerHub } from '#hubs'

export default {
  title: 'Red dots',
  actions: [
    {
      name: 'Set',
      fields: [
        { name: 'id or name', choices: () => Object.entries(RedDot).map(([name, id]) => `${id} ${name}`) },
        { name: 'count', value: '1' },
      ],
      run(text, count) {
        const [first] = text.split(' ')
        const id = Number(first) || RedDot[first as keyof typeof RedDot]
        if (!id) throw new Error(`no red dot "${text}"`)
        managerHub.redDotManager.changePopCount(id, Number(count))
      },
    },
    {
      name: 'As the server',
      fields: [{ name: 'type' }, { name: 'value' }],
      run: (type, value) => managerHub.redDotManager.serverRedDotUpdate([[Number(type), Number(value)]]),
    },
  ],
} satisfies SidePage
