import { qualityCard } from './frames'
import { numbered, type SharedSheet } from './sheet'

/** Grounds of the gear slots, by quality. */
export default { pictures: () => numbered('zhuangbeixinxi0', 1, 8, qualityCard) } satisfies SharedSheet
