import { PreLoadTemplateInfo } from '#config/gates/preLoadTemplateList'
import { figurePath } from '../../figures/paths'
import { grid } from '../sample'

export default grid(PreLoadTemplateInfo, ['id', 'path', 'type'], [
  [1, figurePath(3001), 1],
  [1, figurePath(3002), 1],
])
