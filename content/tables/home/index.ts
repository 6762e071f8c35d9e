import { GuideTemplateInfo } from '#config/guide/guideTemplateList'
import { SystemOpenTemplateInfo } from '#config/guide/systemOpenTemplateList'
import { PanelTemplateInfo } from '#config/panels/panelTemplateList'
import { TjzrTemplateInfo } from '#features/heroes/recommended/tjzrTemplateList'
import { IconTemplateInfo } from '#features/home/icons/iconTemplateList'
import { CopyTypeTemplateInfo } from '#features/home/modes/copyTypeTemplateList'
import { OnHookTemplateInfo } from '#features/home/onHook/onHookTemplateList'
import { FunctionPreviewTemplateInfo } from '#features/home/preview/functionPreviewTemplateList'
import { type SampleTables, table } from '../sample'
import { guideSteps } from './guide/lessons'
import { menuIcons, modes } from './icons'
import { idleTimes, lineUps, previews, tabIcons } from './previews'
import { systems } from './systems'

export default {
  copyTypeTemplateList: table(CopyTypeTemplateInfo, modes),
  functionPreviewTemplateList: table(FunctionPreviewTemplateInfo, previews),
  guideTemplateList: table(GuideTemplateInfo, guideSteps),
  iconTemplateList: table(IconTemplateInfo, menuIcons),
  onHookTemplateList: table(OnHookTemplateInfo, idleTimes),
  panelTemplateList: table(PanelTemplateInfo, tabIcons),
  systemOpenTemplateList: table(SystemOpenTemplateInfo, systems),
  tjzrTemplateList: table(TjzrTemplateInfo, lineUps),
} satisfies SampleTables
