import type { StoredRow } from '#config/templates/templateInfo'
import { HOURGLASS_HOURS } from '#features/ladders/farm/farmRules'
import type { FarmTemplateInfo } from '#features/ladders/farm/farmTemplateList'

/** By quality: number of farms, and the output of one place in a minute. */
const FARMS = [[2, 24, 2, 3], [3, 16, 4, 6], [4, 8, 7, 10], [5, 3, 12, 16]] as const
const PLACES = 5
export const farms: StoredRow<typeof FarmTemplateInfo>[] = FARMS.flatMap(([quality, count, dropCoin, dropScore]) =>
  Array.from({ length: count }, (_, i) => ({ id: quality * 100 + i + 1, quality, dropCoin, dropScore, maxPlayer: PLACES })),
)

/** The coins from an hourglass on the best farm. */
export const HOURGLASS_COINS = Math.max(...FARMS.map(([, , coins]) => coins)) * HOURGLASS_HOURS * 60
