import type { Sample } from '#boot/dev/sample'

export default [
  {
    panel: 'heroMainPanel',
    async prepare(hand) {
      await hand.command('level', { level: 2400 })
      for (const [id, level] of [
        [116, 2400],
        [122, 2210],
        [141, 2180],
        [131, 640],
        [163, 20],
      ])
        await hand.command('hero', { id, level })
    },
  },
  { panel: 'heroMainPanel', name: 'atCap' },
  {
    panel: 'heroMainPanel',
    name: 'last',
    prepare: hand => hand.command('awaken', { count: 200 }).then(() => hand.command('level', { level: 20_000 })),
  },
  {
    panel: 'heroMainPanel',
    name: 'reserves',
    prepare: hand => hand.command('awaken'),
    act: hand => hand.tap('entryLayer/zhuzhan'),
  },
  { panel: 'heroMainPanel', name: 'new', account: 'new' },
] satisfies Sample[]
