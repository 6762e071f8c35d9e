import type { TUIButton } from './tuiButton'
import type { TUICheckBox } from './tuiCheckBox'
import type { TUIImage } from './tuiImage'
import type { TUIInputLabel } from './tuiInputLabel'
import type { TUILabel } from './tuiLabel'
import type { TUIList } from './tuiList'
import type { TUIMaskBar } from './tuiMaskBar'
import type { TUINode } from './tuiNode'

/** The names by which code asks for the component of a prefab's node. */
export interface Components {
  Label: TUILabel
  Image: TUIImage
  List: TUIList
  Button: TUIButton
  Input: TUIInputLabel
  Bar: TUIMaskBar
  CheckBox: TUICheckBox
}

/** Any other name is a plain node. */
export type ComponentOf<Type extends string> = Type extends keyof Components ? Components[Type] : TUINode
