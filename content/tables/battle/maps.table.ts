import { MapTemplateInfo } from '#config/gates/mapTemplateList'
import { grid } from '../sample'

export default grid(MapTemplateInfo, ['id', 'map', 'musicId'], [
  [1001, 'forest0,forest1,forest2', 2001],
  [1002, 'castle0,castle1,castle2', 2001],
  [1003, 'desert0,desert1,desert2', 2001],
  [1004, 'snow0,snow1,snow2',       2001],
  [1005, 'maples0,maples1,maples2', 2001],
  [1006, 'cave0,cave1,cave2',       2002],
  // replays of duels, and at sea
  [1009, 'arena0,arena1,arena2',    2001],
  [1016, 'sea0,sea1,sea2',          2001],
])
