import type { NodeKind, PrefabNode } from '../formats'
import type { Animator } from './animator'
import { Branch } from './branch'
import { Change, changedNodes } from './changes'
import { type Color, parseColor } from './color'
import { applyEdges, type Edges } from './edges'
import { type Box, identity, type Matrix, type Point, transform, transformBack } from './matrix'
import type { PictureFile } from './picture'
import type { Quads } from './quads'
import type { Shape } from './shape'
import type { Touch } from './touch'
import { STRAIGHT, Turn } from './turn'

export interface NodeEvents {
  press: Touch
  release: Touch
  /** The pointer has left the pressed node, or began to scroll a list. For the node this is a release. */
  leave: Touch
  click: Touch
  /** A finger drags the node. Tells where it came down. Only a node that listens to this is dragged. */
  dragStart: Touch
  /** Every move of that finger, the first one included, and its end, wherever they happen. */
  drag: Touch
  /** The end of the drag, far off the stage if a call has interrupted it. */
  dragEnd: Touch
  resize: Node2D
  /** The picture of an image has come, with its size, or could not be loaded. */
  loaded: Node2D
  /** Name of the tapped link of a rich text. */
  link: string
  /** A scroll panel moved. */
  scroll: Node2D
  /** The player's finger moves a scroll panel. */
  scrollDrag: Node2D
  input: string
  focus: Node2D
  blur: Node2D
  /** The return key in an input of one line. */
  enter: string
}

export interface Glow {
  color: number
  blur: number
  x: number
  y: number
}

const touchTypes = ['click', 'press', 'release', 'dragStart', 'drag', 'dragEnd', 'link'] as const
const matrix = identity()

/**
 * A node of the 2D tree: a box with a size of its own, which may hold children and a drawn shape. `x` and `y` place
 * the anchor point, about which scale and rotation turn. Nothing here needs a screen.
 */
export class Node2D extends Branch<Node2D, NodeEvents> {
  /** The kind of node that its prefab names. */
  kind: NodeKind = 'box'
  /** Whether the node takes touches. While unset, it does if it has listeners for them. False also turns off all its children. */
  touchEnabled: boolean | undefined
  /** Touches go through the node's own area, but not through its children. */
  touchThrough = false
  /** The portion of the parent's growth by which the node moves down: 0.5 keeps it at the middle, 1 at the lower edge. */
  driftY: number
  /** Plays the animations that the node's prefab names. */
  animator: Animator | null = null
  /** Exceptions from the checks of panels, as its view marks them. */
  allow: PrefabNode['allow']
  /** What draws the node; made when it first comes to the screen. */
  view: { destroy(): void } | null = null
  changes = 0

  // These numbers are set in the constructor. If they were set here, JavaScript engines would keep each in an object of its own,
  // in all nodes, as soon as one node has a fraction there.
  #x: number
  #y: number
  #width: number
  #height: number
  #alpha: number
  #turn = STRAIGHT
  #visible = true
  #gray = false
  #additive = false
  #edges: Edges | null = null
  #shape: Shape | null = null
  #mask: Node2D | null = null
  #masked: Node2D | null = null
  #clipped = false
  #glow: Glow | null = null
  #batched = false
  /** Whether the size was given; else it follows the content. */
  protected widthGiven = false
  protected heightGiven = false

  constructor() {
    super()
    this.#x = this.#y = this.#width = this.#height = this.driftY = 0
    this.#alpha = 1
  }

  get listensToTouch(): boolean {
    return this.hasAny(touchTypes)
  }

  /** What a kind of node does itself with a touch, before its listeners hear of it. */
  touched(_touch: Touch): void {}

  /** Adds the quads that show the node, and tells which file they take their pixels from. */
  paint(_quads: Quads): PictureFile | null {
    return null
  }

  /** Multiplied with the picture's colours. */
  get paintColor(): number {
    return 0xffffff
  }

  /** Frees the views of the node and of all below it. They get new ones when they are shown again. */
  rest(): void {
    for (const child of this.children) child.rest()
    this.view?.destroy()
    this.view = null
  }

  protected override branchChanged(): void {
    this.changed(Change.children)
  }

  protected override moved(parent: Node2D): void {
    if (this.#edges) applyEdges(this, this.#edges, parent)
  }

  /** Subclasses release here what they hold besides the node. */
  protected disposed(): void {}

  protected override ended(): void {
    if (this.#masked) this.#masked.mask = null
    this.mask = null
    this.animator?.stop()
    this.disposed()
    this.view?.destroy()
    this.view = null
  }

  // ---- place

  get x(): number {
    return this.#x
  }
  set x(value: number) {
    if (value === this.#x) return
    this.#x = value
    this.changed(Change.place)
  }

  get y(): number {
    return this.#y
  }
  set y(value: number) {
    if (value === this.#y) return
    this.#y = value
    this.changed(Change.place)
  }

  setPosition(x: number, y: number): void {
    this.x = x
    this.y = y
  }

  get width(): number {
    return this.#width
  }
  set width(value: number) {
    this.widthGiven = true
    this.#resize(value, this.#height)
  }

  get height(): number {
    return this.#height
  }
  set height(value: number) {
    this.heightGiven = true
    this.#resize(this.#width, value)
  }

  setSize(width: number, height: number): void {
    this.widthGiven = true
    this.heightGiven = true
    this.#resize(width, height)
  }

  /** The size of the content, where none was given. */
  protected fit(width: number, height: number): void {
    this.#resize(this.widthGiven ? this.#width : width, this.heightGiven ? this.#height : height)
  }

  #resize(width: number, height: number): void {
    if (width === this.#width && height === this.#height) return
    const grown = height - this.#height
    this.#width = width
    this.#height = height
    this.changed(Change.size)
    this.resized()
    if (this.#edges && this.parent) applyEdges(this, this.#edges, this.parent)
    for (const child of this.children) {
      if (child.driftY !== 0) child.y += grown * child.driftY
      if (child.#edges) applyEdges(child, child.#edges, this)
    }
    this.parent?.childChanged(this)
    this.emit('resize', this)
  }

  protected resized(): void {}

  #ownTurn(): Turn {
    if (this.#turn === STRAIGHT) this.#turn = new Turn()
    return this.#turn
  }

  get anchorX(): number {
    return this.#turn.anchorX
  }
  set anchorX(value: number) {
    this.setAnchor(value, this.#turn.anchorY)
  }

  get anchorY(): number {
    return this.#turn.anchorY
  }
  set anchorY(value: number) {
    this.setAnchor(this.#turn.anchorX, value)
  }

  /** Portions of the size, 0 to 1: the point that `x` and `y` place. The node moves when this changes and they don't. */
  setAnchor(x: number, y: number): void {
    if (x === this.#turn.anchorX && y === this.#turn.anchorY) return
    const turn = this.#ownTurn()
    turn.anchorX = x
    turn.anchorY = y
    this.changed(Change.place)
  }

  get scaleX(): number {
    return this.#turn.scaleX
  }
  set scaleX(value: number) {
    this.setScale(value, this.#turn.scaleY)
  }

  get scaleY(): number {
    return this.#turn.scaleY
  }
  set scaleY(value: number) {
    this.setScale(this.#turn.scaleX, value)
  }

  /** Both axes at once. */
  get scale(): number {
    return this.#turn.scaleX
  }
  set scale(value: number) {
    this.setScale(value, value)
  }

  setScale(x: number, y: number): void {
    if (x === this.#turn.scaleX && y === this.#turn.scaleY) return
    const turn = this.#ownTurn()
    turn.scaleX = x
    turn.scaleY = y
    this.changed(Change.place)
  }

  /** The product of all scales up to the root: what a mark divides by to keep its size on the screen. */
  get absoluteScaleX(): number {
    let scale = 1
    for (let node: Node2D | null = this; node; node = node.parent) scale *= node.#turn.scaleX
    return scale
  }

  get absoluteScaleY(): number {
    let scale = 1
    for (let node: Node2D | null = this; node; node = node.parent) scale *= node.#turn.scaleY
    return scale
  }

  /** Degrees, clockwise. */
  get rotation(): number {
    return this.#turn.rotation
  }
  set rotation(value: number) {
    if (value === this.#turn.rotation) return
    this.#ownTurn().rotation = value
    this.changed(Change.place)
  }

  get skewX(): number {
    return this.#turn.skewX
  }
  get skewY(): number {
    return this.#turn.skewY
  }
  setSkew(x: number, y: number): void {
    if (x === this.#turn.skewX && y === this.#turn.skewY) return
    const turn = this.#ownTurn()
    turn.skewX = x
    turn.skewY = y
    this.changed(Change.place)
  }

  get edges(): Readonly<Edges> | null {
    return this.#edges
  }

  /** Ties the node to its parent's edges from now on; null lets it go. */
  setEdges(edges: Edges | null): void {
    this.#edges = edges
    if (edges && this.parent) applyEdges(this, edges, this.parent)
  }

  /** From this node's space to its parent's. */
  localMatrix(out: Matrix): Matrix {
    if (this.#turn !== STRAIGHT) return this.#turn.toMatrix(this.#x, this.#y, this, out)
    out.a = out.d = 1
    out.b = out.c = 0
    out.tx = this.#x
    out.ty = this.#y
    return out
  }

  /** A point of this node's space, in the space of the stage. */
  toStage(x: number, y: number, out: Point = { x: 0, y: 0 }): Point {
    out.x = x
    out.y = y
    for (let node: Node2D | null = this; node; node = node.parent) transform(node.localMatrix(matrix), out.x, out.y, out)
    return out
  }

  /** A point of the stage, in this node's space. */
  fromStage(x: number, y: number, out: Point = { x: 0, y: 0 }): Point {
    if (this.parent) this.parent.fromStage(x, y, out)
    else {
      out.x = x
      out.y = y
    }
    transformBack(this.localMatrix(matrix), out.x, out.y, out)
    return out
  }

  /** Where the point that `x` and `y` place lies in another node's space. */
  placeIn(other: Node2D): Point {
    const point = this.parent ? this.parent.toStage(this.#x, this.#y) : { x: this.#x, y: this.#y }
    return other.fromStage(point.x, point.y, point)
  }

  // ---- look

  /** Values past 0 and 1 are kept and draw as 0 and 1. */
  get alpha(): number {
    return this.#alpha
  }
  set alpha(value: number) {
    if (value === this.#alpha) return
    this.#alpha = value
    this.changed(Change.look)
  }

  get visible(): boolean {
    return this.#visible
  }
  set visible(value: boolean) {
    if (value === this.#visible) return
    this.#visible = value
    // A node that was hidden from the start has no view yet: that of its parent makes one.
    if (this.view) this.changed(Change.look)
    else this.parent?.changed(Change.children)
    this.parent?.childChanged(this)
  }

  /** True while the node and all above it are visible and hang on the given root. */
  isShownIn(root: Node2D): boolean {
    for (let node: Node2D | null = this; node; node = node.parent) {
      if (!node.#visible) return false
      if (node === root) return true
    }
    return false
  }

  /** Greys the node with all below it. Taps still arrive. */
  get gray(): boolean {
    return this.#gray
  }
  set gray(value: boolean) {
    if (value === this.#gray) return
    this.#gray = value
    this.changed(Change.look)
  }

  get glow(): Readonly<Glow> | null {
    return this.#glow
  }

  /** A glow around everything the node shows; null removes it. Costly: for single nodes. */
  setGlow(color: Color | null, blur = 5, x = 0, y = 0): void {
    const value = color === null ? null : parseColor(color)
    this.#glow = value === null ? null : { color: value, blur, x, y }
    this.changed(Change.effects)
  }

  /** The node and its children show only where the mask node draws something. Moving or scaling the mask is cheap. */
  get mask(): Node2D | null {
    return this.#mask
  }
  set mask(value: Node2D | null) {
    if (value === this.#mask) return
    if (this.#mask) this.#mask.#masked = null
    this.#mask = value
    if (value) value.#masked = this
    this.changed(Change.effects | Change.children)
  }

  /** The node that this one masks; a mask itself is not drawn. */
  get masked(): Node2D | null {
    return this.#masked
  }

  /** Cuts everything off at the node's box; what is cut off takes no touches. */
  get clipped(): boolean {
    return this.#clipped
  }
  set clipped(value: boolean) {
    if (value === this.#clipped) return
    this.#clipped = value
    this.changed(Change.effects)
  }

  /** What a clipped node shows, in its own space; null when nothing needs to be cut off. */
  get clipBox(): Box | null {
    return { x: 0, y: 0, width: this.width, height: this.height }
  }

  /** Drawn by adding light. */
  get additive(): boolean {
    return this.#additive
  }
  set additive(value: boolean) {
    if (value === this.#additive) return
    this.#additive = value
    this.changed(Change.look)
  }

  /** Whether the node is drawn as a group of its own, so that changes in it cost nothing outside. For the roots of windows. */
  get batched(): boolean {
    return this.#batched
  }
  set batched(value: boolean) {
    if (value === this.#batched) return
    this.#batched = value
    this.changed(Change.effects)
  }

  get shape(): Shape | null {
    return this.#shape
  }

  /** A node draws one shape; a new one takes its place. With alpha 0 it only takes touches. */
  drawRect(x: number, y: number, width: number, height: number, color: Color, alpha = 1): void {
    this.#draw({ kind: 'rect', x, y, width, height, color: parseColor(color) ?? 0, alpha })
  }

  drawCircle(x: number, y: number, radius: number, color: Color, alpha = 1): void {
    this.#draw({ kind: 'circle', x, y, radius, color: parseColor(color) ?? 0, alpha })
  }

  /** Angles in degrees: 0 is right, 90 is down. */
  drawPie(x: number, y: number, radius: number, start: number, end: number, color: Color, alpha = 1): void {
    this.#draw({ kind: 'pie', x, y, radius, start, end, color: parseColor(color) ?? 0, alpha })
  }

  #draw(shape: Shape): void {
    this.#shape = shape
    this.changed(Change.content)
  }

  /** Notes for the next frame what is to be drawn anew. */
  changed(change: number): void {
    if (this.#masked) this.#masked.changed(Change.effects)
    if (!this.view) return
    if (this.changes === 0) changedNodes.push(this)
    this.changes |= change
  }
}
