import type { TUIList } from './tuiList'
import type { TUINode } from './tuiNode'

/** Makes the `dialog` with this background higher or lower. It stays in the middle of the screen. */
export function resizeDialog(bg: TUINode, extra: number): void {
  const frame = bg.component!.parent!
  bg.setSize(null, bg.getSize().y + extra)
  frame.height += extra
  frame.y -= extra / 2
}

/** Makes a filled list, the last thing in its dialog, as high as its rows; above `maxHeight` it scrolls. */
export function fitDialogToList(bg: TUINode, list: TUIList, maxHeight: number): void {
  const height = Math.min(list.getContentHeight(), maxHeight)
  resizeDialog(bg, height - list.getSize().y)
  list.setSize(null, height)
  list.refreshNow()
}
