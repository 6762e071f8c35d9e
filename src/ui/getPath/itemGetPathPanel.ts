/*
 * Lists the ways to get an item and sends the player to the one whose button is tapped. The panel
 * takes the item's id, hands its links to the list as rows, and each row draws its link and passes
 * it to the trigger manager.
 */
import type { Trigger } from '#config/panels/trigger'
import { configHub, managerHub } from '#hubs'
import { rowsIn } from '../kit/listRow'
import { fitDialogToList } from '../kit/resizeDialog'
import { BasePanel } from '../panels/basePanel'
import type { PanelParams } from '../panels/panelClasses'

type View = typeof import('./itemGetPathPanel.view').default
type Params = PanelParams['itemGetPathPanel']

/** Five rows. */
const MAX_LIST_HEIGHT = 640

class ItemGetPathListItem extends rowsIn<View>('itemGetPathPanel').listItem<Trigger> {
  override initUI(): void {
    // goHandler reads the row's data at the tap, so the button follows when the row is given
    // another link.
    this.ui.goBtn.addTouchCallBack(this.goHandler, this)
  }

  override resetView(): void {
    this.ui.icon.loadSheetPic(...managerHub.pathManager.getPlainGetPathIconPath(this.data.action))
    this.ui.nameLabel.setString(this.data.descript)
  }

  private goHandler(): void {
    managerHub.triggerManager.doHandler(this.data)
  }
}

/** The ways to get an item, one a line. */
export class ItemGetPathPanel extends BasePanel<View, Params> {
  override initUI(): void {
    this.initFrame('bg', 'DTSKDtips01dagban')
  }

  override setParams(itemId?: Params): void {
    super.setParams(itemId)
    if (this.params === undefined) return
    this.ui.itemList.setRows(configHub.itemtemplateList.getPathDeployList(this.params), ItemGetPathListItem)
    // Comes after setRows, because the dialog is fitted to the filled list.
    fitDialogToList(this.ui.bg, this.ui.itemList, MAX_LIST_HEIGHT)
  }
}
