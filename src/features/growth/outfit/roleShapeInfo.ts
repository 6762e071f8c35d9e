import { isSystemOpen } from '#config/guide/openRules'
import { PanelId } from '#config/panels/panelId.table'
import { RedDot } from '#config/redDots/redDotId.table'
import { EventDispatcherBase } from '#core/eventDispatcherBase'
import { configHub, dataHub, managerHub } from '#hubs'
import { ShownStars } from '#state/shownStars'

/** The looks that the player owns and wears, and the dots for looks that can gain a star. */
export class RoleShapeInfo extends EventDispatcherBase {
  private readonly shownStars = new ShownStars()

  /** Looks in the wardrobe's star table are unlocked by stages. All others must be activated one by one. */
  isOpen(id: number): boolean {
    const firstStar = configHub.wardrobeStarTemplateList.getMinStarById(id)
    if (firstStar === undefined) return dataHub.settingInfo.getHeadState(id) !== -1
    const type = configHub.roleShapeTemplateList.getTemp(id)?.type ?? 0
    return dataHub.mountInfo.getStageByType(type) >= Math.floor(firstStar / 10) + 1
  }

  getCurWearId(type: number): number | undefined {
    const { shape, bullet, wing, mount } = configHub.roleShapeTemplateList
    const player = dataHub.selfPlayerInfo
    const worn: Record<number, number> = {
      [shape]: player.roleShapeId,
      [bullet]: player.roleBulletId,
      [wing]: player.roleWingId,
      [mount]: player.userHorse,
    }
    return worn[type]
  }

  getStarNum(id: number): number {
    return this.isOpen(id) ? dataHub.settingInfo.getRoleShapeStarNum(id) : 0
  }

  isWear(type: number, id: number): boolean {
    return id !== 0 && this.getCurWearId(type) === id
  }

  checkRedDotFashion(): void {
    this.check(configHub.roleShapeTemplateList.shape, RedDot.roleShape, PanelId.roleFashionTabView)
  }

  checkRedDotBullet(): void {
    this.check(configHub.roleShapeTemplateList.bullet, RedDot.roleBullet, PanelId.roleBulletTabView)
  }

  checkRedDotWing(): void {
    this.check(configHub.roleShapeTemplateList.wing, RedDot.roleWing, PanelId.fantasyWingTabView)
  }

  checkRedDotMount(): void {
    const { mount } = configHub.roleShapeTemplateList
    this.check(mount, RedDot.roleMount, PanelId.mountEquipTabView, PanelId.fantasyMountTabView)
  }

  /** Returns true once each time the stars of a look have increased since they were last shown. */
  isPlayEffect(id: number): boolean {
    return this.shownStars.show(id, this.getStarNum(id))
  }

  /** The owned looks are stored in other infos. */
  clear(): void {
    this.shownStars.clear()
  }

  /** For looks below their highest star, the dot shows as soon as the player has one of the needed items. */
  private check(type: number, redDotId: number, ...panelIds: number[]): void {
    if (!panelIds.every(id => isSystemOpen(id))) return
    const { roleShapeTemplateList, wardrobeHxTemplateList, wardrobeStarTemplateList } = configHub
    const isReady = roleShapeTemplateList.getList(type).some(look => {
      const need = wardrobeStarTemplateList.getHasByID(look.id) ? undefined : look.getNeedItemInfo()
      return (
        need !== undefined &&
        dataHub.itemInfoList.getItemCount(need[0]) > 0 &&
        this.getStarNum(look.id) < wardrobeHxTemplateList.getMaxStarByquality(look.type, look.quality)
      )
    })
    managerHub.redDotManager.show(redDotId, isReady)
  }
}
