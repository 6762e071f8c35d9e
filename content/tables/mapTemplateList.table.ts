import { MapTemplateInfo } from '../../src/config/mapTemplateList'
import { grid } from './sample'

export default grid(MapTemplateInfo, ['id', 'map', 'musicId'], [
  [1001, 'forest0,forest1,forest2', 2001],
])
