import { Image2D, Label, Node2D, ScrollPanel, TextInput } from '#engine'
import { managerHub } from '#hubs'
import type * as cells from '../cells'
import type { ElfGrid } from '../cells/elfGrid'
import type { EquipGrid } from '../cells/equipGrid'
import type { HeroGrid } from '../cells/heroGrid'
import type { ItemGrid } from '../cells/itemGrid'
import type { SkillGrid } from '../cells/skillGrid'
import type { ComponentOf, Components } from './components'
import { TUIButton } from './tuiButton'
import { TUICheckBox } from './tuiCheckBox'
import { TUIImage } from './tuiImage'
import { TUIInputLabel } from './tuiInputLabel'
import { TUILabel } from './tuiLabel'
import { TUIList } from './tuiList'
import { TUIMaskBar } from './tuiMaskBar'
import { TUINode } from './tuiNode'

const FONT = 'resources/ui/font/font.TTF'

/** A cell that waits in a pool with its component. */
interface PooledCell extends TUINode {
  /** Restores the look of a new cell. */
  getFromPool(): void
}

const kinds: Record<keyof Components, { node: new () => Node2D; wrap: (creator: TCreator, node: Node2D) => TUINode }> = {
  Label: { node: Label, wrap: (creator, node) => creator.createLabel(node) },
  Image: { node: Image2D, wrap: (creator, node) => creator.createImage(node) },
  List: { node: ScrollPanel, wrap: (creator, node) => creator.createList(node) },
  Button: { node: Node2D, wrap: (creator, node) => creator.createButton(node) },
  Input: { node: TextInput, wrap: (creator, node) => creator.createInputLabel(node) },
  Bar: { node: Image2D, wrap: (creator, node) => creator.createMaskBar(node) },
  CheckBox: { node: Image2D, wrap: (creator, node) => creator.createCheckBox(node) },
}

/** Makes every component, on a node that exists or on a new one. */
export class TCreator {
  /** The icon cells. They are loaded with the code of the game. */
  cells!: typeof cells

  getNodeByType<Type extends string = ''>(node: Node2D, type?: Type): ComponentOf<Type>
  getNodeByType<Type extends string = ''>(node: Node2D | null, type?: Type): ComponentOf<Type> | null
  getNodeByType(node: Node2D | null, type = ''): TUINode | null {
    if (!node) return null
    const kind = kinds[type as keyof Components]
    if (!kind) return this.createNode(node)
    const isRight: boolean = node instanceof kind.node
    if (!isRight) console.warn(`node "${node.name}" is no ${type}`)
    return kind.wrap(this, node)
  }

  /** `indexChildren` notes all nested children at once. */
  createNode(node?: Node2D | null, indexChildren = false): TUINode {
    const made = new TUINode()
    if (node && indexChildren) made.parseNodeChildDic(node)
    return on(made, node ?? new Node2D())
  }

  createLabel(node?: Node2D | null): TUILabel {
    const label = on(new TUILabel(), node ?? new Label())
    if (!node) label.setFontStyle(FONT)
    return label
  }

  createInputLabel(node?: Node2D | null): TUIInputLabel {
    return on(new TUIInputLabel(), node ?? new TextInput())
  }

  createImage(node?: Node2D | null): TUIImage {
    return on(new TUIImage(), node ?? new Image2D())
  }

  createCheckBox(node?: Node2D | null): TUICheckBox {
    return on(new TUICheckBox(), node ?? new Image2D())
  }

  /** Makes a button. One without a node has no background. */
  createButton(node?: Node2D | null): TUIButton {
    return on(new TUIButton(), node ?? new Node2D())
  }

  createMaskBar(node?: Node2D | null): TUIMaskBar {
    return on(new TUIMaskBar(), node ?? new Image2D())
  }

  createList(node?: Node2D | null): TUIList {
    return on(new TUIList(), node ?? new ScrollPanel())
  }

  // A cell comes from a pool, and goes back when its place ends. Keep no reference to it: another screen may use it next.

  createItemGrid(): ItemGrid {
    return this.createCell('ItemGrid', this.cells.ItemGrid, 'itemGrid')
  }

  createHeroGrid(): HeroGrid {
    return this.createCell('HeroGrid', this.cells.HeroGrid, 'heroGrid')
  }

  createEquipGrid(): EquipGrid {
    return this.createCell('EquipGrid', this.cells.EquipGrid, 'equipGrid')
  }

  createElfGrid(): ElfGrid {
    return this.createCell('ElfGrid', this.cells.ElfGrid, 'equipGrid')
  }

  createSkillGrid(): SkillGrid {
    return this.createCell('SkillGrid', this.cells.SkillGrid, 'skillGrid')
  }

  /** A cell that was used before, or a new one, whose node comes with its prefab. */
  private createCell<Cell extends PooledCell>(key: string, cellClass: new () => Cell, name: string): Cell {
    const cell = managerHub.poolManager.getItemByClass(key, cellClass)
    if (cell.component) cell.getFromPool()
    else cell.setHierarchy(`resources/ui/item/item_${name}.lh`)
    return cell
  }
}

function on<Made extends TUINode>(made: Made, node: Node2D): Made {
  made.setPrefab(node)
  return made
}
