import { OnHookTemplateInfo } from '../../src/features/home/onHook/onHookTemplateList'
import { idleTimes } from './home/previews'
import { table } from './sample'

export default table(OnHookTemplateInfo, idleTimes)
