import { PanelTemplateInfo } from '../../src/config/panelTemplateList'
import { tabIcons } from './home/previews'
import { table } from './sample'

export default table(PanelTemplateInfo, tabIcons)
