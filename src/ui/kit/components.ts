import type { NodeKind } from '#engine/formats'
import type { Below, Layout, NodePath } from '#view'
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

/** The component that wraps each kind of node. */
export const typeOfKind = {
  box: '',
  img: 'Image',
  label: 'Label',
  rich: 'Label',
  btn: 'Button',
  input: 'Input',
  list: 'List',
  bar: 'Bar',
  check: 'CheckBox',
} as const satisfies Record<NodeKind, keyof Components | ''>

type TypeOf<Entry> = Entry extends `${string}:${infer Kind extends NodeKind}` ? (typeof typeOfKind)[Kind] : never

/** The paths that may be asked for under a component name; none where the view is not known. */
export type PathsOfType<V extends Layout, Type extends string> = string &
  (string extends NodePath<V> ? never : Type extends '' ? NodePath<V> : Matching<V['entries'], Type>)
type Matching<Entry, Type> = Entry extends `${infer Path}:${string}` ? (TypeOf<Entry> extends Type ? Path : never) : never

/** Every node of a view or row by its path. */
export type Nodes<V extends Layout> = {
  readonly [Entry in V['entries'] as Entry extends `${infer Path}:${string}` ? Path : never]: Entry extends `${infer Path}:box`
    ? TUINode<Layout<Below<V['entries'], Path>>>
    : Entry extends `${infer Path}:btn`
      ? TUIButton<Layout<Below<V['entries'], Path>>>
      : ComponentOf<TypeOf<Entry>>
}
