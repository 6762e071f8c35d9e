import { managerHub } from '#hubs'

/** Of the hint in an empty input. */
export const PROMPT_COLOR = '#b7a292'

export const powerText = (fight: number): string => managerHub.commonUtil.getKMNumberStr(fight)
