import { Node2D, stage } from '#engine'
import { dataHub } from '#hubs'

/** The layers of the screen, from the lowest to the topmost. */
export class UILayers {
  readonly CANVAS_WIDTH = 720
  readonly CANVAS_HEIGH = 1280
  /** Over the gate scene: health bars, floating numbers. */
  readonly sceneLayer: Node2D
  /** Over the replay scene. */
  readonly sceneLayer2: Node2D
  /** Panels, main views and the main menu. */
  readonly layer1: Node2D
  /** Tips and small pop-ups. */
  readonly layer2: Node2D
  /** The dialog, float messages, what the guide lifts. */
  readonly layer3: Node2D
  /** The guide's full-screen animation. */
  readonly tipLayer: Node2D
  /** Black bars under the device's notches and beside the design width. */
  readonly liuhaiLayer: Node2D
  /** The layer of a panel is the one at its `parentType`, counted from 1. */
  readonly layers: readonly Node2D[]
  private _blackBg1: Node2D | null = null
  private _blackBg2: Node2D | null = null
  private _upBalck: Node2D | null = null
  private _downBalck: Node2D | null = null

  constructor(private readonly root: Node2D) {
    this.sceneLayer = this.createLayer('sceneLayer', 0, false)
    this.sceneLayer2 = this.createLayer('sceneLayer2', 1, false)
    this.layer1 = this.createLayer('layer1', 2)
    this.layer2 = this.createLayer('layer2', 3)
    this.layer3 = this.createLayer('layer3', 4)
    this.tipLayer = this.createLayer('tipLayer', 5)
    this.liuhaiLayer = this.createLayer('liuhaiLayer', 6)
    this.layers = [this.layer1, this.layer2, this.layer3, this.tipLayer, this.sceneLayer2, this.sceneLayer]
  }

  createLayer(name: string, index: number, touchThrough = true): Node2D {
    const layer = this.root.addChild(new Node2D(), index)
    layer.name = name
    layer.touchThrough = touchThrough
    layer.setEdges({ left: 0, right: 0, top: 0, bottom: 0 })
    return layer
  }

  getTipLayer(): Node2D {
    return this.tipLayer
  }

  getLayer1Size(): { width: number; height: number } {
    return { width: this.layer1.width, height: this.layer1.height }
  }

  /** Height that panels have beyond the design height. Negative if notches take some of a low screen. */
  getAdaptChangeH(): number {
    return this.layer1.height - this.CANVAS_HEIGH
  }

  getStageHeight(): number {
    return stage.height
  }

  /** Height of the browser's window in design pixels. If the stage is lower, it lies in the middle. */
  getWindowHeight(): number {
    return stage.height + 2 * stage.free
  }

  /** Calls back at every press on the screen, even if a node has handled it. The same callback and target count once. */
  onStagePress(callback: () => void, target: object): void {
    stage.root.on('press', callback, target)
  }

  /** Calls back when the stage gets another size, as on a phone that is unfolded. */
  onStageResize(callback: () => void, target: object): void {
    stage.root.on('resize', callback, target)
  }

  /** Shows or hides the black bars under the notches. Those beside the design width stay once they are made. */
  setBlackVisible(flag: boolean): void {
    if (flag && !this._upBalck) {
      this._blackBg1 = this.createBar()
      this._blackBg2 = this.createBar()
      this._upBalck = this.createBar()
      this._downBalck = this.createBar()
      this.drawBars()
      this.liuhaiLayer.on('resize', this.drawBars, this)
    }
    if (this._upBalck) this._upBalck.visible = flag
    if (this._downBalck) this._downBalck.visible = flag
  }

  /** Keeps the layers clear of notches. The insets are those of the window, in design pixels. */
  setLayerAdaptation(windowTop: number, windowBottom: number, _left?: number, _right?: number): void {
    const [top, bottom] = [windowTop, windowBottom].map(inset => Math.max(inset - stage.free, 0))
    dataHub.liuhaiHeigh = top
    dataHub.liuhaiDiHeigh = bottom
    for (const layer of this.layers) layer.setEdges({ left: 0, right: 0, top, bottom })
    this.drawBars()
  }

  private createBar(): Node2D {
    return this.liuhaiLayer.addChild(new Node2D())
  }

  private drawBars(): void {
    const { width, height } = this.liuhaiLayer
    const { liuhaiHeigh: top, liuhaiDiHeigh: bottom } = dataHub
    const side = (width - this.CANVAS_WIDTH) / 2
    this._blackBg1?.drawRect(0, 0, side, height, '#000000')
    this._blackBg2?.drawRect(side + this.CANVAS_WIDTH, 0, side, height, '#000000')
    this._upBalck?.drawRect(0, 0, width, top, '#000000')
    this._downBalck?.drawRect(0, height - bottom, width, bottom, '#000000')
  }
}
