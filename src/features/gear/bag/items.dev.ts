import { devCommand } from '#boot/dev/devCommand'
import type { SidePage } from '#engine/browser/sidePages'
import { configHub } from '#hubs'

const fields = [
  {
    name: 'id',
    choices: () => configHub.itemtemplateList.getAll().map(({ id, name }) => `${id} ${name}`),
  },
  { name: 'count', value: '10' },
]
const change = (command: string) => (item: string, count: string) =>
  devCommand(command, { item: Number.parseInt(item, 10), count })

export default {
  title: 'Items',
  actions: [
    { name: 'Give', fields, run: change('give') },
    { name: 'Take', fields, run: change('take') },
  ],
} satisfies SidePage
