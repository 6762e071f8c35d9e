import type { Trigger } from '#config/panels/trigger'
import { configHub, managerHub } from '#hubs'
import type { NodePath, RowPath } from '#view'
import type { TUIList } from '../kit/tuiList'
import { TUINode } from '../kit/tuiNode'
import { BasePanel } from '../panels/basePanel'

type View = typeof import('./itemGetPathPanel.view').default

const ROW = { width: 575, height: 128 }

class ItemGetPathListItem extends TUINode<RowPath<View, 'listItem'>> {
  constructor(private readonly link: Trigger) {
    super()
    this.setHierarchy('resources/ui/itemGetPathPanel/itemGetPathPanel_listItem.lh')
  }

  override initUI(): void {
    this.getChildByName('nameLabel', 'Label').setString(this.link.descript)
    this.getChildByName('goBtn', 'Button').addTouchCallBack(this.goHandler, this)
  }

  private goHandler(): void {
    managerHub.triggerManager.doHandler(this.link)
  }
}

/** The ways to get an item, one a line. Its parameter is the item's template. */
export class ItemGetPathPanel extends BasePanel<NodePath<View>, number> {
  private links: readonly Trigger[] = []
  private list!: TUIList<ItemGetPathListItem, Trigger>

  override initUI(): void {
    this.initFrame('bg', 'DTSKDtips01dagban')
    this.list = this.getChildByName('itemList', 'List')
    this.list.setCallBacks(
      index => new ItemGetPathListItem(this.links[index]),
      index => this.links[index],
      () => this.links.length,
      this,
    )
  }

  override setParams(itemId?: number | null): void {
    super.setParams(itemId)
    if (this.params === undefined) return
    this.links = configHub.itemtemplateList.getPathDeployList(this.params)
    this.list.removeAllItems()
    this.list.setFormat(ROW.width, ROW.height, 'vertical', 1)
    this.list.refreshNow()
  }
}
