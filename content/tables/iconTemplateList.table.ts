import { IconTemplateInfo } from '../../src/features/home/icons/iconTemplateList'
import { menuIcons } from './home/icons'
import { table } from './sample'

export default table(IconTemplateInfo, menuIcons)
