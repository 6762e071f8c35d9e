import type { Hierarchy, Node3D } from '#engine/3d/index'
import type { Resource } from '#engine/services'
import { configHub, managerHub } from '#hubs'
import type { Callback } from '../values'

/** One instance of a figure that goes with a model, such as its shadow or its mount. */
export class LoadedFigure {
  private node: Node3D | null = null
  private loadingPath = ''

  constructor(
    private readonly priority: number,
    private readonly onLoaded: Callback<[Node3D]>,
  ) {}

  get instance(): Node3D | null {
    return this.node?.destroyed === false ? this.node : null
  }

  /** Does nothing while an instance exists or is on its way. The callback may be called before this returns. */
  load(figureId: number): void {
    if (this.instance || this.loadingPath !== '') return
    this.loadingPath = configHub.figureTemplateList.getInfo(figureId)?.path ?? ''
    if (this.loadingPath !== '') managerHub.loaderManager.loadHierarchy(this.loadingPath, this.arrive, this, this.priority)
  }

  private arrive(file: Resource | null): void {
    if (!file) return
    this.node = (file.data as Hierarchy).create()
    this.onLoaded(this.node)
  }

  release(): void {
    if (this.loadingPath !== '') managerHub.loaderManager.removeLoader(this.loadingPath, this.arrive, this)
    this.loadingPath = ''
    this.node?.destroy()
    this.node = null
  }
}
