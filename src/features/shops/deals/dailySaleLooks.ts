import { PanelId as P } from '#config/panels/panelId.table'
import type { dailySales } from '#features/activities/offers/dailySales.table'
import { plainLeaderFigure } from '#features/heroes/widgets/heroFigure'
import { WING_POSE } from '#features/leader/main/lookFigure'
import { dataHub } from '#hubs'
import type { FigurePose } from '#scene/models/figureSlot'
import { ShopsText } from '../shopsText.table'
import { ownFigure } from './ownFigures'

interface Look {
  tab: `Btn${0 | 1 | 2 | 3}`
  /** The scene behind the figure. */
  place: 'armoury' | 'paddock' | 'island' | 'glade'
  figure(): number
  /** The y of the model layer. */
  top: number
  /** The offset moves the figure from there to its stand. */
  pose: FigurePose
  /** The panel where the gear is put on. */
  wear: readonly [panelId: number, params?: unknown]
  /** The caption of the button that leads there, if the gear is not worn. */
  wearText?: string
}

export const dailySaleLooks: Readonly<Record<keyof typeof dailySales, Look>> = {
  leader: {
    tab: 'Btn0',
    place: 'armoury',
    figure: () => dataHub.selfPlayerInfo.roleShapeFigureId || plainLeaderFigure(),
    top: 468,
    pose: { scale: 0.8 },
    wear: [P.leaderEquipTabView, [2]],
  },
  mount: {
    tab: 'Btn1',
    place: 'paddock',
    figure: ownFigure.mount,
    top: 260,
    pose: { scale: 0.8, offset: [0, 208] },
    wear: [P.mountEquipTabView, true],
  },
  wing: {
    tab: 'Btn2',
    place: 'island',
    figure: ownFigure.wing,
    top: 260,
    pose: { ...WING_POSE, scale: 0.7, offset: [0, 130] },
    wear: [P.wingEquipTabView, true],
  },
  elf: {
    tab: 'Btn3',
    place: 'glade',
    figure: ownFigure.elf,
    top: 433,
    pose: { rowScale: true, offset: [0, 176] },
    wear: [P.elfSoulStoneTabView],
    wearText: ShopsText.goSetStones,
  },
}
