import { PanelId as P } from '#config/panels/panelId.table'
import { RedDot } from '#config/redDots/redDotId.table'
import { plainLeaderFigure } from '#features/heroes/widgets/heroFigure'
import { WING_POSE } from '#features/leader/main/lookFigure'
import { configHub, dataHub } from '#hubs'
import type { FigurePose } from '#scene/models/figureSlot'
import { ownFigure } from '../pack/ownFigures'
import { RechargeFamily as R } from '../recharge/rechargeFamily.table'

export interface DailySale {
  tab: `Btn${0 | 1 | 2 | 3}`
  /** Pack type, which is also the key of the server's record. */
  type: number
  family: number
  redDot: number
  seenAlert: number
  /** The scene behind the figure. */
  place: 'armoury' | 'paddock' | 'island' | 'glade'
  figure: number
  /** The y of the model layer. */
  top: number
  /** The offset moves the figure from there to its stand. */
  pose: FigurePose
  /** The panel where the gear is put on. */
  wear: readonly [panelId: number, params?: unknown]
  /** The caption of the button that leads there, if the gear is not worn. */
  wearText?: string
}

/** In the order of their tabs. */
export function dailySales(): DailySale[] {
  const { payGiftTemplateList: packs, alertType: alerts } = configHub
  return [
    {
      tab: 'Btn0', type: packs.HeroEquipSaleGift, family: R.Type_HeroEquipSale, redDot: RedDot.dailysSaleHeroEquipRed, seenAlert: alerts.DailysSaleHeroEquip_Red,
      place: 'armoury', figure: dataHub.selfPlayerInfo.roleShapeFigureId || plainLeaderFigure(), top: 468, pose: { scale: 0.8 }, wear: [P.leaderEquipTabView, [2]],
    },
    {
      tab: 'Btn1', type: packs.MountSaleGift, family: R.Type_MountSale, redDot: RedDot.dailysSaleMountEquipRed, seenAlert: alerts.DailysSaleMountEquip_Red,
      place: 'paddock', figure: ownFigure.mount(), top: 260, pose: { scale: 0.8, offset: [0, 208] }, wear: [P.mountEquipTabView, true],
    },
    {
      tab: 'Btn2', type: packs.wingSaleGift, family: R.Type_WingSale, redDot: RedDot.dailysSaleWingEquipRed, seenAlert: alerts.DailysSaleWingEquip_Red,
      place: 'island', figure: ownFigure.wing(), top: 260, pose: { ...WING_POSE, scale: 0.7, offset: [0, 130] }, wear: [P.wingEquipTabView, true],
    },
    {
      tab: 'Btn3', type: packs.ElfSaleGift, family: R.Type_ElfSale, redDot: RedDot.dailysSaleElfEquipRed, seenAlert: alerts.DailysSaleElf_Red,
      place: 'glade', figure: ownFigure.elf(), top: 433, pose: { rowScale: true, offset: [0, 176] }, wear: [P.elfSoulStoneTabView], wearText: '去镶嵌',
    },
  ]
}
