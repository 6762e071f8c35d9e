import { EventType as E } from '#config/eventType.table'
import { dataHub, managerHub } from '#hubs'
import { Owner } from '#ui/kit/owner'
import type { IconGroupView } from './iconGroupView'
import type { IconItem } from './iconItem'
import { MenuIconView } from './menuIconView'

interface IconGroupOwner {
  getIconGroupView(index: number): IconGroupView | undefined
}

/** Keeps one view for each visible icon, in the icon's group. */
export class IconViewController extends Owner {
  private readonly _groupList = new Map<number, MenuIconView[]>()
  private readonly _allIconList = new Map<number, MenuIconView>()

  constructor(private readonly owner: IconGroupOwner) {
    super()
  }

  init(): void {
    dataHub.iconInfo.init()
    this.listen(dataHub.iconInfo, E.Scene_MenuIcon_Single_Update, this.updateSingle)
    this.listen(dataHub.selfPlayerInfo, E.Gate_Update, this.updateAll)
    this.listen(managerHub.gameDispatcher, E.PlayerInfo_Update_RoleDay, this.updateAll)
    this.listen(managerHub.gameDispatcher, E.Main_Group_Click, this.onGroupClick)
    this.updateAll()
  }

  removeEvent(): void {
    this.endStarted()
  }

  override dispose(): void {
    this.removeEvent()
  }

  getIcon(iconId: number): MenuIconView | undefined {
    return this._allIconList.get(iconId)
  }

  private updateAll(): void {
    for (const item of dataHub.iconInfo.allList.values()) this.updateIcon(item)
    for (const group of this._groupList.keys()) this.layOut(group)
  }

  private updateSingle(item: IconItem | undefined): void {
    if (item && this.updateIcon(item)) this.layOut(item.iconGroup)
  }

  /** Returns true if the icon was added or removed. */
  private updateIcon(item: IconItem): boolean {
    const view = this.getIcon(item.getIconId())
    const isShown = item.isCanShow()
    if (isShown && view) view.updateCdTime(item)
    else if (isShown) this.add(item)
    else if (view) this.remove(view)
    return isShown !== (view !== undefined)
  }

  private add(item: IconItem): void {
    const group = this.owner.getIconGroupView(item.iconGroup)
    if (!group) {
      managerHub.log('group配超了')
      return
    }
    const { iconOrignX, iconOrginY, iconWidth, iconHeigh } = group.layout
    const view = new MenuIconView()
    view.setInfo(item)
    view.setOrignPos({ x: iconOrignX, y: iconOrginY })
    view.setSize(iconWidth, iconHeigh)
    group.addNode(view, 1)
    this._allIconList.set(item.getIconId(), view)
    this._groupList.set(item.iconGroup, [...(this._groupList.get(item.iconGroup) ?? []), view])
  }

  private remove(view: MenuIconView): void {
    const icons = this._groupList.get(view.getGroupIndex())!
    icons.splice(icons.indexOf(view), 1)
    this._allIconList.delete(view.getIconId())
    view.dispose()
  }

  private layOut(group: number): void {
    const icons = this._groupList.get(group) ?? []
    this.owner.getIconGroupView(group)?.arrange(icons.sort((a, b) => a.sort - b.sort))
  }

  private onGroupClick(clicked: number, other: number): void {
    if (this.owner.getIconGroupView(clicked)?.getIsShowIcon()) this.owner.getIconGroupView(other)?.setHideIcon()
  }
}
