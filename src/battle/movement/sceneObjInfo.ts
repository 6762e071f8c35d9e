import type { FigureTemplateInfo } from '#config/battle/figureTemplateList'
import { EventType as E } from '#config/eventType.table'
import { EventDispatcherBase } from '#core/eventDispatcherBase'
import type { Point3 } from '#core/math/geometry'
import { configHub } from '#hubs'
import type { SceneInfo } from '../sceneInfo'

/** What a scene object asks of its view. */
export interface SceneObjView {
  reset(): void
  dispose(): void
  updateShadow(isShown: boolean): void
}

/** Figures lean back toward the camera; one that faces left is mirrored and turned over. */
export const TILT_RIGHT = -25
const TILT_LEFT = 155

/** Whether the vector changed. */
function setVector(vector: Point3, x: number, y: number, z: number): boolean {
  if (vector.x === x && vector.y === y && vector.z === z) return false
  vector.x = x
  vector.y = y
  vector.z = z
  return true
}

/** Something that stands in a battle scene. x runs across the field, z is depth, y is height. */
export class SceneObjInfo extends EventDispatcherBase {
  objId = 0
  objType = 0
  figureTmp: FigureTemplateInfo | null = null
  resPath = ''
  /** Live vectors: change them only through their setters. */
  readonly position: Point3 = { x: 0, y: 0, z: 0 }
  readonly rotation: Point3 = { x: 0, y: 0, z: 0 }
  /** The facing: all 1 toward greater x, all -1 toward smaller x. */
  readonly scale: Point3 = { x: 1, y: 1, z: 1 }
  /** The view. It stays with the object while that is pooled. */
  __obj: SceneObjView | null = null
  __isInPoolList = false

  private readonly figureScale: Point3 = { x: 1, y: 1, z: 1 }
  private readonly trueScale: Point3 = { x: 1, y: 1, z: 1 }
  private bloodBarVisible = true
  private dialogId = 0
  private onResComplete: (() => void) | null = null

  constructor(readonly sceneInfo: SceneInfo) {
    super()
  }

  setFigureTmp(figureId: number | null | undefined): void {
    if (!figureId) return
    this.figureTmp = configHub.figureTemplateList.getInfo(figureId)
    this.resPath = this.figureTmp?.path ?? ''
    this.restoreFigureScale()
  }

  /** x and z are rounded to thousandths. Without a y the height stays. */
  setPosition(x: number, z: number, y?: number): void {
    const { position } = this
    const heldX = Math.round(x * 1000) / 1000
    const heldZ = Math.round(z * 1000) / 1000
    if (y === undefined && heldX === position.x && heldZ === position.z) return
    position.x = heldX
    position.z = heldZ
    if (y !== undefined) position.y = y
    this.dispatchPosEvent()
  }

  getPosition(): Readonly<Point3> {
    return this.position
  }

  dispatchPosEvent(): void {
    this.event(E.Scene_Update_Position, this.position)
  }

  /** Distance on the ground. */
  distanceTo(other: SceneObjInfo): number {
    const x = other.position.x - this.position.x
    const z = other.position.z - this.position.z
    return Math.sqrt(x * x + z * z)
  }

  setRotation(x: number, y: number, z: number): void {
    if (setVector(this.rotation, x, y, z)) this.event(E.Scene_Update_Rotation, this.rotation)
  }

  getRotation(): Readonly<Point3> {
    return this.rotation
  }

  /** Faces left for a direction below 0, else right. */
  setTargetX(direction: number): void {
    const sign = direction < 0 ? -1 : 1
    this.setScale(sign, sign, sign)
    this.setRotation(sign < 0 ? TILT_LEFT : TILT_RIGHT, this.rotation.y, this.rotation.z)
  }

  setScale(x: number, y: number, z: number): void {
    if (setVector(this.scale, x, y, z)) this.updateTrueScale()
  }

  setFigureScale(x: number, y: number, z: number): void {
    if (setVector(this.figureScale, x, y, z)) this.updateTrueScale()
  }

  getScale(): Readonly<Point3> {
    return this.scale
  }

  getTrueScale(): Readonly<Point3> {
    return this.trueScale
  }

  canBeSelect(): boolean {
    return true
  }

  setBloodBarVisible(isVisible: boolean): void {
    this.bloodBarVisible = isVisible
  }

  showBloodBar(): boolean {
    return this.bloodBarVisible
  }

  setDialog(textId: number): void {
    this.dialogId = textId
  }

  /** The text id of its speech bubble. */
  showDialog(): number | null {
    return this.dialogId || null
  }

  setResCompleteCallBack(callBack: () => void, target?: object): void {
    this.onResComplete = callBack.bind(target)
  }

  /** The view has loaded the model. */
  doResCallBack(): void {
    const callBack = this.onResComplete
    this.onResComplete = null
    callBack?.()
  }

  /** Fires nothing; figure row and view stay. */
  reset(): void {
    this.objId = 0
    this.objType = 0
    setVector(this.position, 0, 0, 0)
    setVector(this.rotation, 0, 0, 0)
    setVector(this.scale, 1, 1, 1)
    setVector(this.figureScale, 1, 1, 1)
    setVector(this.trueScale, 1, 1, 1)
    this.bloodBarVisible = true
    this.dialogId = 0
    this.onResComplete = null
    this.__obj?.reset()
  }

  dispose(): void {
    this.__obj?.dispose()
    this.__obj = null
    this.dialogId = 0
  }

  protected restoreFigureScale(): void {
    const scale = this.figureTmp?.scale
    this.setFigureScale(scale?.x ?? 1, scale?.y ?? 1, scale?.z ?? 1)
  }

  private updateTrueScale(): void {
    const { scale, figureScale } = this
    setVector(this.trueScale, scale.x * figureScale.x, scale.y * figureScale.y, scale.z * figureScale.z)
    this.event(E.Scene_Update_Scale, this.trueScale)
  }
}
