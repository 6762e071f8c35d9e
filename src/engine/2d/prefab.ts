import type { PrefabNode, TextStyle } from '../formats'
import { Animator } from './animator'
import { Image2D } from './image2d'
import { Label, leadingFor } from './label'
import { Node2D } from './node'
import type { Picture, PictureFile, PictureUser } from './picture'
import { awaitPicture, findPicture, forgetPicture, type PictureWaiter, sourceOf } from './pictures'
import { ScrollPanel } from './scrollPanel'
import { Stack } from './stack'
import { TextInput } from './textInput'

/** A loaded prefab file, which makes any number of node trees. While it lives, its pictures stay loaded. */
export class Prefab implements PictureUser, PictureWaiter {
  readonly url: string
  readonly #root: PrefabNode
  readonly #files = new Set<PictureFile>()
  readonly #awaited = new Set<string>()

  constructor(url: string, root: PrefabNode) {
    this.url = url
    this.#root = root
    const sources = new Map<string, string>()
    collectPictures(root, sources)
    for (const address of sources.values()) {
      const picture = findPicture(address)
      if (picture) this.#hold(picture)
      else {
        this.#awaited.add(address)
        awaitPicture(address, this)
      }
    }
  }

  /** Width and height of the root. */
  get size(): readonly [w: number, h: number] {
    return [this.#root.w, this.#root.h]
  }

  /** The prefabs of the rows that its lists show. */
  get rows(): string[] {
    const rows: string[] = []
    collectRows(this.#root, rows)
    return rows
  }

  create(): Node2D {
    return build(this.#root)
  }

  pictureArrived(address: string, picture: Picture | null): void {
    if (!picture) return
    this.#awaited.delete(address)
    this.#hold(picture)
  }

  pictureLost(): void {}

  #hold({ file }: Picture): void {
    this.#files.add(file)
    file.users.add(this)
  }

  destroy(): void {
    for (const address of this.#awaited) forgetPicture(address, this)
    this.#awaited.clear()
    for (const file of this.#files) file.users.delete(this)
    this.#files.clear()
  }
}

/** One address for each file that the pictures lie in. */
function collectPictures(node: PrefabNode, sources: Map<string, string>): void {
  if (node.s && !sources.has(sourceOf(node.s))) sources.set(sourceOf(node.s), node.s)
  for (const child of node.c ?? []) collectPictures(child, sources)
}

function collectRows(node: PrefabNode, rows: string[]): void {
  if (node.format?.rows) rows.push(...Object.keys(node.format.rows))
  for (const child of node.c ?? []) collectRows(child, rows)
}

const makers: Record<PrefabNode['k'], (file: PrefabNode) => Node2D> = {
  box: plainNode,
  btn: plainNode,
  img: picture,
  bar: picture,
  check: picture,
  label,
  rich: label,
  input,
  list,
}

function build(file: PrefabNode): Node2D {
  const node = makers[file.k](file)
  node.name = file.n
  node.kind = file.k
  node.allow = file.allow
  if (!(node instanceof Label)) node.setSize(file.w, file.h)
  place(node, file)
  if (file.alpha !== undefined) node.alpha = file.alpha
  if (file.visible === false) node.visible = false
  if (file.add) node.additive = true
  if (file.through) node.touchThrough = true
  if (file.edges) node.setEdges(file.edges)
  if (file.drift) node.driftY = file.drift
  const children = node instanceof ScrollPanel ? node.content : node
  for (const child of file.c ?? []) children.addChild(build(child))
  if (file.anims) {
    for (const { tracks } of Object.values(file.anims))
      for (const { n, p } of tracks)
        if (p === 'scaleX' || p === 'scaleY' || p === 'rotation') center(n === '' ? node : node.find(n))
    node.animator = new Animator(node, file.anims, file.auto)
    if (file.auto) node.animator.play()
  }
  if (node instanceof Stack) node.start(file.stack ?? 0, file.pad ?? 0)
  return node
}

function place(node: Node2D, { x, y, w, h, z = 1, rot = 0, flip }: PrefabNode): void {
  node.setPosition(flip ? x + w * z : x, y)
  if (z !== 1 || flip) node.setScale(flip ? -z : z, z)
  if (rot === 0) return
  node.rotation = rot
  node.setAnchor(0.5, 0.5)
  node.setPosition(x + (w * z) / 2, y + (h * z) / 2)
}

/** Moves the anchor to the middle of the node, which does not visibly move. */
function center(node: Node2D | null): void {
  if (!node || node.anchorX !== 0 || node.anchorY !== 0) return
  node.setPosition(node.x + (node.width * node.scaleX) / 2, node.y + (node.height * node.scaleY) / 2)
  node.setAnchor(0.5, 0.5)
}

function plainNode(file: PrefabNode): Node2D {
  if (file.stack !== undefined) return new Stack()
  return file.s ? picture(file) : new Node2D()
}

function picture(file: PrefabNode): Image2D {
  const image = new Image2D()
  image.setSize(file.w, file.h)
  if (file.s) image.skin = file.s
  if (file.tint) image.color = file.tint
  return image
}

function list(file: PrefabNode): ScrollPanel {
  const panel = new ScrollPanel()
  panel.format = file.format
  return panel
}

function label(file: PrefabNode): Label {
  const text = new Label()
  const style = file.f
  text.rich = file.k === 'rich'
  text.width = file.w
  // A wrapped text is as high as its lines, unless it stands in the middle or at the bottom of a box.
  if (!style?.wrap || style.valign) text.height = file.h
  if (style) {
    applyStyle(text, style)
    text.wordWrap = style.wrap ?? false
    text.valign = style.valign ?? (style.wrap ? 'top' : 'middle')
    // A text that is placed by its middle or right end is shrunk if it gets longer: it would stand out on the other side.
    if (!style.wrap && (style.align === 'center' || style.align === 'right')) text.overflow = 'shrink'
  }
  text.text = file.t ?? ''
  return text
}

function input(file: PrefabNode): TextInput {
  const node = new TextInput()
  if (file.f) {
    applyStyle(node.label, file.f)
    node.color = file.f.color
    node.wordWrap = file.f.wrap ?? false
    node.multiline = node.wordWrap
  }
  if (file.s) node.bgSkin = file.s
  node.prompt = file.t ?? ''
  return node
}

function applyStyle(text: Label, style: TextStyle): void {
  text.fontSize = style.size
  text.color = style.color
  text.bold = style.bold ?? false
  text.align = style.align ?? 'left'
  if (style.out) text.strokeColor = style.out
  text.stroke = style.out ? (style.ow ?? 4) : 0
  if (style.lead) text.leading = leadingFor(style.lead, style.size)
}
