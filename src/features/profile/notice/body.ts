import { OnPaper } from '#config/panels/paperColors.table'
import { managerHub } from '#hubs'
import type { TUILabel } from '#ui/kit/tuiLabel'
import type { TUIList } from '#ui/kit/tuiList'

/** Adds a long rich text to a list. It has the list's width and scrolls. */
export function createBody(list: TUIList, leading: number): TUILabel {
  const label = managerHub.tCreator.createLabel()
  label.setRich(true)
  label.setSize(list.getViewportWidth(), list.getViewportHeight())
  label.setFontSize(22)
  label.setColor(OnPaper.text)
  label.setWordWrap(true)
  label.setAlign('left', 'top')
  label.setLeading(leading)
  list.addNode(label)
  return label
}
