import { common } from './common'
import type { SharedSheet } from './sheet'

export default { address: 'resources/ui/common/common', pictures: () => common } satisfies SharedSheet
