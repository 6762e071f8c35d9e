import { devCommand } from '#boot/dev/devCommand'
import { HOUR_MS } from '#core/time/durations'
import type { SidePage } from '#engine/browser/sidePages'
import { configHub } from '#hubs'

const heroNames = () => configHub.roleTemplateList.getBagList().map(id => `${id} ${configHub.roleTemplateList.getInfo(id)?.name}`)

const number = (name: string, command: string, field: string) => ({
  name,
  fields: [{ name: field }],
  run: (value: string) => devCommand(command, { [field]: Number(value) }),
})

export default {
  title: 'Player',
  actions: [
    number('Level', 'level', 'level'),
    {
      name: 'Hero',
      fields: [{ name: 'hero', choices: heroNames }, { name: 'level' }, { name: 'stage' }, { name: 'stars' }],
      // An empty field leaves its value as it is.
      run: (hero, level, stage, stars) =>
        devCommand('hero', {
          id: Number.parseInt(hero, 10),
          level: level || undefined,
          stage: stage || undefined,
          stars: stars || undefined,
        }),
    },
    number('Awaken', 'awaken', 'count'),
    number('VIP', 'vip', 'level'),
    number('Gate', 'gate', 'gate'),
    {
      name: 'Skip time',
      fields: [{ name: 'hours', value: '24' }],
      run: hours => devCommand('time', { skip: Number(hours) * HOUR_MS }),
    },
    {
      name: 'Command',
      fields: [{ name: 'name', choices: async () => (await devCommand('commands')) as string[] }, { name: 'arguments, as JSON' }],
      run: (name, args) => devCommand(name, JSON.parse(args || '{}')),
    },
  ],
} satisfies SidePage
