import { closeUpPath } from '#config/battle/closeUpPath'
import type { FigureTemplateInfo } from '#config/battle/figureTemplateList'
import { Image2D, type Node2D, stage } from '#engine'
import { Camera3D, type Node3D, world } from '#engine/3d/index'
import type { Resource } from '#engine/services'
import { type Callback, NO_CALLBACK } from '../values'
import { TlModel } from './tlModel'

/** Up to this scale a figure is hardly larger than in a battle. */
const SMALL = 0.4
const LAYERS = 30
const takenLayers = new Set<number>()

/** Disposes its model when the container is destroyed. */
class ModelSprite extends Image2D {
  override name = 'uiModel'
  override touchEnabled = false

  constructor(private readonly model: UIModel) {
    super()
  }

  protected override disposed(): void {
    super.disposed()
    this.model.dispose()
  }
}

/**
 * A figure shown in a screen; most screens use it through `FigureSlot`. All stand at one place far from the battles, each
 * on a render layer and with a camera of its own, whose picture lies in the container. It ends with that container.
 *
 * A unit is 256 px, and the feet stand 179 px below the offset.
 */
export class UIModel extends TlModel {
  static readonly START_X = 10000
  static readonly START_Y = 10000
  static readonly START_Z = 10000
  static readonly SCREEN_W = 720
  static readonly SCREEN_H = 1280

  /** Set it before the wing has loaded. */
  wingScale = 1
  private readonly layer = UIModel.getCurrentLayer()
  private readonly sprite = new ModelSprite(this)
  private camera: Camera3D | null = null
  private textureWidth: number = UIModel.SCREEN_W
  private textureHeight: number = UIModel.SCREEN_H
  private offsetX = 0
  private offsetY = 0
  private onCameraReady: Callback<[UIModel]> = NO_CALLBACK

  constructor() {
    super('uiModel')
    super.setPosition(UIModel.START_X, UIModel.START_Y, UIModel.START_Z)
  }

  /** Takes the first free render layer; when all are taken, layer 0 is shared. */
  private static getCurrentLayer(): number {
    for (let layer = 0; layer < LAYERS; layer++) {
      if (takenLayers.has(layer)) continue
      takenLayers.add(layer)
      return layer
    }
    return 0
  }

  /** A figure that is known to be small when it loads does with the lighter file of the battles. */
  protected override pathOf({ path }: FigureTemplateInfo): string {
    return this.getScale().y > SMALL ? closeUpPath(path) : path
  }

  /** Only the container and the offset place it. */
  override setPosition(_x: number, _y: number, _z: number): void {}

  setContainer(container: Node2D): void {
    if (container.destroyed) this.dispose()
    else container.addChild(this.sprite)
  }

  /** Where the centre of the picture lies in the container. */
  setOffset(x: number, y: number): void {
    this.offsetX = x
    this.offsetY = y
    this.sprite.setPosition(x - this.textureWidth / 2, y - this.textureHeight / 2)
  }

  /** Call it before the figure has loaded. The camera sees 5 units from top to bottom, whatever the size. */
  setTextureSize(width: number, height: number): void {
    this.textureWidth = width
    this.textureHeight = height
  }

  /** Whether the figure is on the screen. */
  get isInSight(): boolean {
    return this.hasInstance && this.sprite.isShownIn(stage.root)
  }

  setTextureVisible(visible: boolean): void {
    this.sprite.visible = visible
  }

  /** Called when the picture is in the container, after the callback for the loaded figure. */
  setCameraCompleteCallBack(callback: Callback<[UIModel]> | null, target?: object): void {
    this.onCameraReady = callback?.bind(target) ?? NO_CALLBACK
  }

  /** Shows a 3D effect at the figure's feet and at its scale, until the effect or the model ends. */
  addEffect(effect: Node3D): void {
    const { x, y, z } = this.getScale()
    effect.setScale(x, y, z)
    this.setChildToLayer(this.addChild(effect), this.layer)
  }

  override startLoad(): void {
    super.startLoad()
    if (!this.destroyed) this.sprite.isExpecting = this.isLoading
  }

  protected override loadCompleteHandler(file: Resource | null): void {
    super.loadCompleteHandler(file)
    if (!this.destroyed) this.sprite.isExpecting = file !== null && this.isLoading
    // The figure's callback may have closed the screen.
    if (!file || this.destroyed) return
    this.camera ??= this.createCamera()
    world.root.addChild(this)
    this.setChildToLayer(this, this.layer)
    const { sprite } = this
    sprite.picture = this.camera.openPicture(this.textureWidth, this.textureHeight)
    this.setOffset(this.offsetX, this.offsetY)
    sprite.parent?.addChild(sprite)
    this.onCameraReady(this)
  }

  private createCamera(): Camera3D {
    const camera = world.root.addChild(new Camera3D('uiModelCamera0'))
    camera.setPosition(UIModel.START_X, UIModel.START_Y, UIModel.START_Z + 100)
    camera.setRotation(0.4, 0, 0)
    camera.orthographicSize = 5
    camera.layer = this.layer
    return camera
  }

  protected override loadWinCompleteHandler(file: Resource | null): void {
    super.loadWinCompleteHandler(file)
    if (this.hasInstance) this.sprite.isExpecting = false
    const { wing, wingScale } = this
    if (!wing) return
    const { x, y, z } = wing.scale
    wing.setScale(x * wingScale, y * wingScale, z * wingScale)
    this.setChildToLayer(wing, this.layer)
  }

  protected override disposed(): void {
    takenLayers.delete(this.layer)
    this.onCameraReady = NO_CALLBACK
    this.sprite.destroy()
    this.camera?.destroy()
    super.disposed()
  }
}
