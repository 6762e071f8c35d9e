import { PanelId as P } from '#config/panels/panelId.table'
import { RedDot } from '#config/redDots/redDotId.table'
import { SaleType } from '../saleType.table'
import { ShapeType } from '../shapeType.table'

interface SaleKind {
  shapeType: number
  /** Scale of the figure. */
  scale: number
  /** Red dot for a chain that the player has not looked at. */
  clickRed: number
  previewPanel: number
}

/** The differences between the tabs of the sale, by sale type. */
export const saleKinds: Readonly<Record<number, SaleKind>> = {
  [SaleType.shape]:    { shapeType: ShapeType.shape,    scale: 0.8, clickRed: RedDot.xuanZhangTeMaiShapeClick,    previewPanel: P.roleFashionTabView },
  [SaleType.bullet]:   { shapeType: ShapeType.bullet,   scale: 1,   clickRed: RedDot.xuanZhangTeMaiBulletClick,   previewPanel: P.roleBulletTabView },
  [SaleType.mount]:    { shapeType: ShapeType.mount,    scale: 1,   clickRed: RedDot.xuanZhangTeMaiMountClick,    previewPanel: P.fantasyMountTabView },
  [SaleType.wing]:     { shapeType: ShapeType.wing,     scale: 1,   clickRed: RedDot.xuanZhangTeMaiWingClick,     previewPanel: P.fantasyWingTabView },
  [SaleType.jingling]: { shapeType: ShapeType.jingling, scale: 1,   clickRed: RedDot.xuanZhangTeMaiJingLingClick, previewPanel: P.elfMainPanel },
}
