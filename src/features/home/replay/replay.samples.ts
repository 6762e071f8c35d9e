import { VideoConst } from '#battle/replay/videoConst.table'
import type { Sample } from '#boot/dev/sample'

export default [
  {
    panel: 'videoFightPanel',
    once: true,
    open: hand => hand.command('replay', { type: VideoConst.Video_Type1, win: true }),
    restMs: 3000,
  },
  {
    panel: 'videoFightPanel',
    name: 'duel',
    prepare: hand => hand.command('awaken'),
    once: true,
    open: hand => hand.command('replay', { type: VideoConst.Video_Type2, win: false }),
    restMs: 4000,
  },
] satisfies Sample[]
