import { rowsIn } from '#ui/kit/listRow'
import type { PrivilegeLine } from './supremeOffer'

type View = typeof import('./supremePrivilegePanel.view').default

export class SupremePrivilegeItem extends rowsIn<View>('supremePrivilegePanel').item<PrivilegeLine> {
  override resetView(): void {
    this.ui.label.setStringById(this.data.textId)
    this.ui.newImg.setVisible(this.data.isNew)
  }
}
