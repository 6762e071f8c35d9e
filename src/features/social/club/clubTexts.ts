import { managerHub } from '#hubs'

/** Colour of the hint in an empty text input. */
export const PROMPT_COLOR = '#b7a292'

export const powerText = (fight: number): string => managerHub.commonUtil.getKMNumberStr(fight)
