import type { PanelModules } from '#ui/panels/panelClasses'
import type { IdParam } from './idParam'

export const panels = {
  FantasyFashionTabView: () => import('./tabs/fantasyFashionTabView'),
  RoleBulletTabView: () => import('./tabs/fantasyFashionTabView'),
  FantasyWingTabView: () => import('./tabs/fantasyFashionTabView'),
  FantasyMountTabView: () => import('./tabs/fantasyFashionTabView'),
  RoleShapeLookPanel: () => import('./roleShapeLookPanel'),
  XuanZhuangTeMaiTabView: () => import('./sale/xuanZhuangTeMaiTabView'),
} satisfies PanelModules

declare module '#ui/panels/panelClasses' {
  interface BuiltPanels extends NamesOf<typeof panels> {}
  interface PanelParams {
    /** An item whose look is selected. */
    roleFashionTabView: IdParam
    roleBulletTabView: IdParam
    fantasyWingTabView: IdParam
    fantasyMountTabView: IdParam
    /** The look to show. */
    roleShapeLookPanel: IdParam
    /** The first offer of the chain to show. */
    xuanZhuangTeMaiRoleShapeTabView: IdParam
    xuanZhuangTeMaiRoleBulletTabView: IdParam
    xuanZhuangTeMaiRoleMountTabView: IdParam
    xuanZhuangTeMaiRoleWingTabView: IdParam
    xuanZhuangTeMaiRoleJingLingTabView: IdParam
  }
}
