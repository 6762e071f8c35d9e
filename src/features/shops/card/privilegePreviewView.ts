import { configHub } from '#hubs'
import { BasePanel } from '#ui/panels/basePanel'
import type { PanelParams } from '#ui/panels/panelClasses'
import { ShopsText } from '../shopsText.table'
import { privilegeLines } from './supremeOffer'
import { SupremePrivilegeItem } from './supremePrivilegeItem'

type View = typeof import('./privilegePreviewView.view').default
type Params = PanelParams['privilegePreviewView']

/** The privileges of the next supreme tier. */
export class PrivilegePreviewView extends BasePanel<View, Params> {
  override initUI(): void {
    this.initFrame('bg', 'DTSKDtips01dagban')
    this.ui.titleLabel.setStringById(ShopsText.nextPrivilege)
  }

  override setParams(params?: Params | null): void {
    super.setParams(params)
    const [current] = this.params
    const next = configHub.privilegeCardTemplateList.getNextList(current)?.type ?? current
    const lines = privilegeLines(next).map(line => ({ ...line, isNew: line.isNew && next !== current }))
    this.ui.privilegeList.setRows(lines, SupremePrivilegeItem)
  }
}
