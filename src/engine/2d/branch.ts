import { Emitter } from './emitter'

const none: readonly never[] = []

/** A node's place in the tree: its parent, its children, their order. `Self` is the class of all nodes of the tree. */
export abstract class Branch<Self extends Branch<Self, Events>, Events extends object> extends Emitter<Events> {
  name = ''
  #parent: Self | null = null
  #children: Self[] | null = null
  #sorted: readonly Self[] | null = null
  #destroyed = false
  #zOrder = 0

  /** Called when children came, went or changed their order. */
  protected abstract branchChanged(): void
  /** Called when the node has another parent. */
  protected moved(_parent: Self): void {}
  /** Called when a child came, went, showed itself, hid or changed its size. */
  childChanged(_child: Self): void {}
  /** Called when the node ends. Its children have already ended. */
  protected abstract ended(): void

  get parent(): Self | null {
    return this.#parent
  }

  /** From the lowest to the topmost. */
  get children(): readonly Self[] {
    return this.#children ?? none
  }

  get childCount(): number {
    return this.#children?.length ?? 0
  }

  get destroyed(): boolean {
    return this.#destroyed
  }

  get #self(): Self {
    return this as unknown as Self
  }

  /** Adds a child on top, or at an index. A child that the node already has moves there. */
  addChild<T extends Self>(child: T, index?: number): T {
    if (child.#destroyed || this.#destroyed) return child
    if (child.contains(this.#self)) throw new Error(`${child.name} cannot lie in itself`)
    const before = child.#parent
    if (before) before.#take(child)
    this.#children ??= []
    if (index === undefined) this.#children.push(child)
    else this.#children.splice(Math.max(index, 0), 0, child)
    child.#parent = this.#self
    this.#changed()
    if (before !== this.#self) {
      child.moved(this.#self)
      this.childChanged(child)
    }
    return child
  }

  /** Takes the child out; it keeps its state and may be added again. */
  removeChild(child: Self): void {
    if (child.#parent !== this.#self) return
    this.#take(child)
    child.#parent = null
    this.childChanged(child)
  }

  /** Leaves the parent. */
  detach(): void {
    this.#parent?.removeChild(this.#self)
  }

  childAt(index: number): Self | null {
    return this.#children?.[index] ?? null
  }

  childByName(name: string): Self | null {
    return this.#children?.find(child => child.name === name) ?? null
  }

  /** Position among the parent's children, 0 without a parent. */
  get index(): number {
    return this.#parent?.children.indexOf(this.#self) ?? 0
  }

  setChildIndex(child: Self, index: number): void {
    if (child.#parent === this.#self) this.addChild(child, Math.min(index, this.childCount - 1))
  }

  /** The node at a path "a/b/c"; of several the last, depth first. Null when there is none. */
  find(path: string): Self | null {
    const cut = path.indexOf('/')
    const name = cut < 0 ? path : path.slice(0, cut)
    for (let i = this.childCount - 1; i >= 0; i--) {
      const child = this.children[i]
      if (child.name !== name) continue
      const found = cut < 0 ? child : child.find(path.slice(cut + 1))
      if (found) return found
    }
    return null
  }

  /** True for the node itself and everything below it. */
  contains(node: Self | null): boolean {
    for (let ancestor = node; ancestor; ancestor = ancestor.#parent) if (ancestor === this.#self) return true
    return false
  }

  /** Ends the node with all its children. */
  destroy(): void {
    if (this.#destroyed) return
    this.detach()
    this.#end()
  }

  #end(): void {
    this.#destroyed = true
    for (const child of this.children) {
      child.#end()
      child.#parent = null
    }
    this.#children = null
    this.#sorted = null
    this.ended()
    this.offAll()
  }

  #take(child: Self): void {
    const children = this.#children!
    children.splice(children.indexOf(child), 1)
    this.#changed()
  }

  #changed(): void {
    this.#sorted = null
    this.branchChanged()
  }

  /** Children in the order they are drawn: a higher z-order lies above, equal ones keep their order. */
  get drawOrder(): readonly Self[] {
    this.#sorted ??= this.children.every(child => child.#zOrder === 0)
      ? this.children
      : [...this.children].sort((a, b) => a.#zOrder - b.#zOrder)
    return this.#sorted
  }

  get zOrder(): number {
    return this.#zOrder
  }
  set zOrder(value: number) {
    if (value === this.#zOrder) return
    this.#zOrder = value
    if (this.#parent) this.#parent.#changed()
  }
}
