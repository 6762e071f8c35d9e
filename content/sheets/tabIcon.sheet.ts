import { places, tabs } from './panels.table'
import type { SharedSheet } from './sheet'
import { tabMedal } from './tabMedal'

/** By panel id, for panels without a row of their own in the table of tab icons. */
export default {
  pictures: () => Object.fromEntries([...places, ...tabs].map(([panel]) => [panel, tabMedal(panel)])),
} satisfies SharedSheet
