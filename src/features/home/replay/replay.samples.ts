import { VideoConst as V } from '#battle/replay/videoConst.table'
import type { Sample } from '#boot/dev/sample'

export default [
  { panel: 'videoFightPanel', open: hand => hand.command('replay', { type: V.Video_Type1, win: true }) },
  {
    panel: 'videoFightPanel',
    name: 'reserves',
    open: hand => hand.command('replay', { type: V.Video_Type2, win: false, reserves: 3 }),
  },
] satisfies Sample[]
