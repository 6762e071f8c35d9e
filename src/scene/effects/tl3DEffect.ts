import { type FigureTemplateInfo, FigureType } from '#config/battle/figureTemplateList'
import { platform } from '#core/platform'
import type { Cached } from '#core/poolManager'
import { type Animator, Effect3D, type Hierarchy, Node3D, type Point3 } from '#engine/3d/index'
import type { Resource } from '#engine/services'
import { managerHub } from '#hubs'
import { assign, type Callback, NO_CALLBACK, point } from '../values'
import { ElfPictures } from './elfPictures'

const PRIORITY = 1

/**
 * An effect of the figure table in a 3D scene, made by `effectManager.create`. It plays for its life time on the clock of
 * its battle type and then goes back to the pool; with life time 0 it plays until its owner disposes it.
 */
export class Tl3DEffect extends Node3D implements Cached<FigureTemplateInfo> {
  static readonly KEY: string = 'Tl3DEffect'

  useCache?: boolean
  isInPool?: boolean
  isFromCache?: boolean
  inPoolTime?: number
  /** A newly built instance runs at its own speed, not at the battle's. */
  notAddSpeed = false
  /** Rises whenever a use ends. If it has changed, the effect serves another owner, and the former one must not touch it. */
  use = 0

  protected readonly poolKey: string = Tl3DEffect.KEY
  protected figure!: FigureTemplateInfo
  protected battleType = 0
  private path = ''
  private state: 'idle' | 'loading' | 'playing' | 'failed' = 'idle'
  /** Milliseconds of the battle clock. */
  private lifeTime = 0
  private elapsed = 0
  private loadStart = 0
  private speed = 1
  private readonly wantedRotation = point(0)
  private readonly wantedScale = point(1)
  private readonly figureScale = point(1)
  private file: Resource | null = null
  private instance: Node3D | null = null
  private particles: Effect3D[] = []
  private animators: Animator[] = []
  private pictures: ElfPictures | null = null
  private onResource: Callback = NO_CALLBACK
  private onEnd: Callback<[Tl3DEffect]> = NO_CALLBACK

  constructor() {
    super('effectObj')
  }

  setResInfo(figure: FigureTemplateInfo, battleType = 0): void {
    this.releaseFile()
    this.figure = figure
    this.path = figure.path
    this.battleType = battleType
    const { type, scale } = figure
    if (type === FigureType.model || type === FigureType.bullet) this.setFigureScale(scale.x, scale.y, scale.z)
  }

  get isPlaying(): boolean {
    return this.state === 'playing'
  }

  /** Called when the instance is loaded and starts to play. */
  setResCompleteCallBack(callback: Callback | null, target?: object): void {
    this.onResource = callback?.bind(target) ?? NO_CALLBACK
  }

  /** The callback gets the effect at the end of its life, just before it goes back to the pool. */
  setCompleteCallBack(callback: Callback<[Tl3DEffect]> | null, target?: object): void {
    this.onEnd = callback?.bind(target) ?? NO_CALLBACK
  }

  /** The pictures of an elf and of its skill's name; before `play`. Such an effect is not used again. */
  setSpecialMatrialTexture(roleId?: number, nameId?: number): void {
    if (!roleId && !nameId) return
    this.useCache = false
    if (this.state === 'idle') this.destroyInstance()
    this.pictures?.dispose()
    this.pictures = new ElfPictures(roleId, nameId, () => this.buildWhenComplete())
  }

  // ---- life

  /** Without a `lifeTime` above 0, the life time of the figure's row is used. */
  play(lifeTime = 0): void {
    this.doPlay(lifeTime)
  }

  doPlay(lifeTime = 0): void {
    if (this.isPlaying || this.isInPool || this.destroyed) return
    this.lifeTime = lifeTime > 0 ? lifeTime : this.figure.playTime
    this.startLoad()
  }

  private startLoad(): void {
    if (this.instance?.destroyed === false) {
      this.playParticles()
      this.begin(0)
      return
    }
    this.state = 'loading'
    this.loadStart = platform.frame.now
    managerHub.loaderManager.loadHierarchy(this.path, this.loadCompleteHandler, this, PRIORITY)
  }

  private loadCompleteHandler(file: Resource | null): void {
    if (this.state !== 'loading') return
    this.file = file
    if (file) this.buildWhenComplete()
    else if (this.lifeTime > 0) {
      // Nothing shows, but the life time runs: no owner would dispose such an effect. For an endless one the file may still come.
      this.state = 'failed'
      this.startClocks(platform.frame.now - this.loadStart)
    }
  }

  private buildWhenComplete(): void {
    if (this.state !== 'loading' || !this.file || this.pictures?.areAwaited) return
    const instance = this.addChild((this.file.data as Hierarchy).create())
    this.instance = instance
    instance.setLayer(this.renderLayer)
    this.pictures?.parseMetrialTexture(instance)
    const nodes = [instance, ...instance.descendants()]
    this.particles = nodes.filter(node => node instanceof Effect3D)
    this.animators = nodes.flatMap(node => node.animator ?? [])
    if (!this.pictures?.hasRole && !this.notAddSpeed) this.setBattleSpeed(this.speed)
    this.begin(platform.frame.now - this.loadStart)
  }

  private begin(elapsed: number): void {
    const { use } = this
    this.state = 'playing'
    this.onResource()
    if (use === this.use) this.startClocks(elapsed)
  }

  /** The time that loading took counts against the life. */
  protected startClocks(elapsed: number): void {
    if (this.lifeTime <= 0) return
    this.elapsed = elapsed
    managerHub.tickManager.addTick(this.lifeTick, this, this.battleType)
  }

  private lifeTick(elapsed: number): void {
    this.elapsed += elapsed
    if (this.elapsed >= this.lifeTime) this.doEnd()
  }

  protected doEnd(): void {
    const { use } = this
    this.onEnd(this)
    // The callback may have disposed the effect, and another owner may already use it.
    if (use === this.use) this.dispose()
  }

  setBattleSpeed(speed: number): void {
    this.speed = speed
    for (const particles of this.particles) particles.speed = speed
    for (const animator of this.animators) animator.speed = speed
  }

  playParticles(): void {
    for (const particles of this.particles) particles.play()
  }

  stopParticles(): void {
    for (const particles of this.particles) particles.stop()
  }

  pauseParticles(): void {
    for (const particles of this.particles) particles.pause()
  }

  // ---- place

  setParent(parent: Node3D): void {
    parent.addChild(this)
  }

  setChildToLayer(node: Node3D, layer: number): void {
    node.setLayer(layer)
  }

  override setRotation(x: number, y: number, z: number): void {
    if (assign(this.wantedRotation, x, y, z)) super.setRotation(x, y, z)
  }

  /** Multiplied by the figure scale. */
  override setScale(x: number, y: number, z: number): void {
    if (assign(this.wantedScale, x, y, z)) this.updateScale()
  }

  setFigureScale(x: number, y: number, z: number): void {
    if (assign(this.figureScale, x, y, z)) this.updateScale()
  }

  private updateScale(): void {
    const { wantedScale: wanted, figureScale: figure } = this
    super.setScale(wanted.x * figure.x, wanted.y * figure.y, wanted.z * figure.z)
  }

  getRotation(): Readonly<Point3> {
    return this.wantedRotation
  }

  getScale(): Readonly<Point3> {
    return this.wantedScale
  }

  // ---- release

  removeFromWaitingList(): void {
    managerHub.effectManager.removeFromWaitingList(this)
  }

  dispose(): void {
    managerHub.poolManager.recoverObj(this.poolKey, this, this.figure.id, this.battleType)
  }

  /** A built instance stays for the next use; a load that is still under way is dropped. */
  poolReset(): void {
    this.doClear()
    if (!this.instance) this.cancelLoad()
    this.stopParticles()
    this.setPosition(0, 0, 0)
    this.setRotation(0, 0, 0)
    this.setScale(1, 1, 1)
    this.detach()
  }

  poolDispose(): void {
    this.destroy()
  }

  /** Also called when a parent node is destroyed. */
  protected override disposed(): void {
    this.useCache = this.isInPool = this.isFromCache = this.notAddSpeed = false
    this.doClear()
    this.releaseFile()
  }

  protected doClear(): void {
    this.use++
    this.state = 'idle'
    this.pictures?.dispose()
    this.pictures = null
    this.onResource = this.onEnd = NO_CALLBACK
    this.removeFromWaitingList()
    managerHub.tickManager.removeTick(this.lifeTick, this)
  }

  private releaseFile(): void {
    this.destroyInstance()
    this.cancelLoad()
    this.path = ''
  }

  private cancelLoad(): void {
    if (this.path !== '') managerHub.loaderManager.removeLoader(this.path, this.loadCompleteHandler, this)
    this.file = null
  }

  private destroyInstance(): void {
    this.instance?.destroy()
    this.instance = null
    this.particles = []
    this.animators = []
  }
}
