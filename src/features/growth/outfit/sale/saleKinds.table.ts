import { PanelId as P } from '#config/panels/panelId.table'
import { RedDot as R } from '#config/redDots/redDotId.table'
import { SaleType } from '../saleType.table'
import { ShapeType } from '../shapeType.table'

interface SaleKind {
  /** Its tab in the sale. */
  page: number
  /** For an offer that can be claimed, and for a chain that the player has not looked at. */
  dots: readonly [claimable: number, unseen: number]
  shapeType: number
  /** Scale of the figure. */
  scale: number
  previewPanel: number
}

/** The kinds of the outfit sale, in the order of their tabs. */
const kinds: Readonly<Record<keyof typeof SaleType, SaleKind>> = {
  shape:    { page: P.xuanZhuangTeMaiRoleShapeTabView,    dots: [R.xuanZhangTeMaiShape, R.xuanZhangTeMaiShapeClick],       shapeType: ShapeType.shape,    scale: 0.8, previewPanel: P.roleFashionTabView },
  mount:    { page: P.xuanZhuangTeMaiRoleMountTabView,    dots: [R.xuanZhangTeMaiMount, R.xuanZhangTeMaiMountClick],       shapeType: ShapeType.mount,    scale: 1,   previewPanel: P.fantasyMountTabView },
  wing:     { page: P.xuanZhuangTeMaiRoleWingTabView,     dots: [R.xuanZhangTeMaiWing, R.xuanZhangTeMaiWingClick],         shapeType: ShapeType.wing,     scale: 1,   previewPanel: P.fantasyWingTabView },
  jingling: { page: P.xuanZhuangTeMaiRoleJingLingTabView, dots: [R.xuanZhangTeMaiJingLing, R.xuanZhangTeMaiJingLingClick], shapeType: ShapeType.jingling, scale: 1,   previewPanel: P.elfMainPanel },
  bullet:   { page: P.xuanZhuangTeMaiRoleBulletTabView,   dots: [R.xuanZhangTeMaiBullet, R.xuanZhangTeMaiBulletClick],     shapeType: ShapeType.bullet,   scale: 1,   previewPanel: P.roleBulletTabView },
}

export const saleKinds = (Object.keys(kinds) as (keyof typeof SaleType)[]).map(name => ({ type: SaleType[name], ...kinds[name] }))
