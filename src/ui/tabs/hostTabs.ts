import { OnPaper } from '#config/panels/paperColors.table'
import { text } from '#core/text/yuyanbaoManager'
import type { TUINode } from '../kit/tuiNode'
import { TabBtn } from './tabBtn'

/** Text colours of the tab in front and of the others. */
export const TAB_COLORS = [OnPaper.text, '#fbe6bd']
const COMMON_TAB = 'resources/ui/item/item_commonBtn1.lh'

/** Adds the text tab of a panel to a host's bar, not selected. It carries the red dots of its panel unless the host sets them. */
export function addHostTab(
  bar: TUINode,
  panelId: number,
  label: number | string,
  onTap: () => void,
  { prefab = COMMON_TAB, hasRedDots = true } = {},
): TabBtn {
  const tab = new TabBtn()
  tab.isRegisterRed(hasRedDots)
  tab.setItemColorArray(TAB_COLORS)
  tab.setString(typeof label === 'number' ? text(label) : label)
  tab.setSelected(false)
  bar.addNode(tab)
  tab.setHierarchy(prefab)
  tab.setData(panelId)
  tab.addTouchCallBack(onTap)
  return tab
}
