import { Group, LinearSRGBColorSpace, Object3D, type RenderItem, Vector3, WebGLRenderer } from 'three'
import type { PictureFile } from '../../2d/picture'
import type { Sheet } from '../../2d/pictures'
import type { EffectSprite } from '../../formats'
import { type Screen, stage, type WorldPass } from '../../stage'
import { type Camera3D, pictureCameras } from '../camera3d'
import type { Effect3D } from '../effect3d'
import { world } from '../world'
import { boneTable } from './boneTable'
import { CameraPictures } from './cameraPictures'
import { EffectBatch, type SpriteSheet } from './effectBatch'
import { sampleFigures, setLineWidth } from './figureMaterial'
import { filledPart, wholePart } from './pictureParts'
import { PlaneViews } from './planeViews'
import { sampleSprites } from './spriteLayer'
import { WorldTextures } from './worldTextures'

/** Farther away than this nothing is seen: models for the UI stand 10000 units from the battles. */
const SIGHT = 2000
const LINE = 0.017
/** Figures in the UI are shown large. */
const FINE_LINE = 0.009

/** Draws the 3D world, and the pictures of it that the UI shows, into the context of the screen. */
export class WorldRenderer implements WorldPass {
  readonly #renderer: WebGLRenderer
  readonly #canvas: HTMLCanvasElement
  readonly #textures: WorldTextures
  readonly #planes: PlaneViews
  readonly #pictures: CameraPictures
  readonly #batches = new Map<Camera3D, EffectBatch>()
  /** One object of each kind that is drawn: the library keeps a shader only as long as an object uses it. */
  readonly #samples = new Group()
  #sheet: Sheet | null = null
  #sprites: SpriteSheet | null = null
  /** What is drawn for one camera; its nodes stay where they are in the tree. */
  readonly #view = new Object3D()
  readonly #effects: Effect3D[] = []

  constructor({ canvas, gl }: Screen) {
    // The UI's last upload has changed these settings. The renderer needs the defaults, also after a lost context.
    const plain = () => {
      gl.pixelStorei(gl.UNPACK_PREMULTIPLY_ALPHA_WEBGL, false)
      gl.pixelStorei(gl.UNPACK_FLIP_Y_WEBGL, false)
    }
    plain()
    this.#textures = new WorldTextures(gl)
    this.#planes = new PlaneViews(this.#textures)
    canvas.addEventListener('webglcontextrestored', () => {
      plain()
      this.#textures.restore()
    })
    this.#canvas = canvas
    this.#renderer = new WebGLRenderer({ canvas, context: gl })
    this.#renderer.autoClear = false
    // All shaders write display colours; so one version of each serves the canvas and the pictures alike.
    this.#renderer.outputColorSpace = LinearSRGBColorSpace
    this.#renderer.setOpaqueSort(byMaterial)
    this.#pictures = new CameraPictures(this.#renderer)
    // The tree is brought up to date once per frame, not once per camera.
    this.#view.matrixWorldAutoUpdate = false
  }

  /** Makes the shaders ready, which would otherwise hold up the first frame that needs them. */
  async warmUp(): Promise<void> {
    this.#samples.add(...sampleFigures(), this.#planes.sample(), ...sampleSprites())
    const { object } = world.mainCamera
    if (this.#renderer.extensions.has('KHR_parallel_shader_compile')) await this.#renderer.compileAsync(this.#samples, object)
    else this.#renderer.compile(this.#samples, object)
    // A program is asked for its variables when it is first used, and the answer waits for all that is still being uploaded.
    for (const program of this.#renderer.info.programs!) program.getUniforms()
  }

  prepare(file: PictureFile): Promise<void> {
    return this.#textures.prepare(file)
  }

  /** The pictures that effects are made of. */
  useSprites(sheet: Sheet): void {
    this.#sheet = sheet
  }

  /** Null while there are no pictures for effects. */
  #spriteSheet(): SpriteSheet | null {
    const file = this.#sheet?.files[0]
    const texture = file && this.#textures.get(file)
    if (!texture) return null
    if (this.#sprites) return this.#sprites
    const sprites: SpriteSheet['sprites'] = new Map()
    for (const [name, { x, y, w, h }] of this.#sheet!.pictures) {
      sprites.set(name as EffectSprite, [x / file.width, y / file.height, w / file.width, h / file.height])
    }
    this.#sprites = { texture, sprites }
    return this.#sprites
  }

  get isNeeded(): boolean {
    for (const camera of pictureCameras) if (isLookedAt(camera)) return true
    return this.#isSceneShown
  }

  get #isSceneShown(): boolean {
    for (const child of world.root.object.children) {
      if (child.visible && child !== world.mainCamera.object && isNear(child.position, world.mainCamera)) return true
    }
    return false
  }

  draw(): boolean {
    const renderer = this.#renderer
    renderer.resetState()
    this.#update()
    this.#drawPictures()
    const scene = this.#isSceneShown
    if (scene) this.#drawScene()
    renderer.resetState()
    return scene
  }

  sweep(): void {
    this.#pictures.sweep()
  }

  #update(): void {
    this.#textures.sweep()
    this.#planes.update()
    for (const [camera, batch] of this.#batches) {
      if (!camera.destroyed) continue
      batch.destroy()
      this.#batches.delete(camera)
    }
    world.root.object.updateMatrixWorld()
  }

  #drawPictures(): void {
    setLineWidth(FINE_LINE)
    for (const camera of pictureCameras) {
      const { target } = camera
      if (!target || !isLookedAt(camera)) continue
      camera.project(target.picture.width, target.picture.height)
      const hasEffects = this.#look(camera)
      this.#pictures.draw(target, hasEffects ? wholePart(target) : filledPart(camera, target), () => this.#render(camera))
    }
  }

  #drawScene(): void {
    const { mainCamera } = world
    setLineWidth(LINE)
    this.#renderer.setRenderTarget(null)
    this.#renderer.setViewport(0, 0, this.#canvas.width, this.#canvas.height)
    this.#renderer.setClearColor(0, 1)
    this.#renderer.clear()
    mainCamera.project(stage.width, stage.height)
    this.#look(mainCamera)
    this.#render(mainCamera)
  }

  #render(camera: Camera3D): void {
    boneTable.clear()
    this.#renderer.render(this.#view, camera.object)
  }

  /** Collects the objects near a camera. Tells whether there are effects. */
  #look(camera: Camera3D): boolean {
    const { children } = this.#view
    children.length = 0
    for (const child of world.root.object.children) if (isNear(child.position, camera)) children.push(child)
    const effects = this.#effectsFor(camera)
    if (effects) children.push(...effects.meshes)
    return effects !== null
  }

  #effectsFor(camera: Camera3D): EffectBatch | null {
    const sprites = this.#spriteSheet()
    if (!sprites) return null
    const seen = this.#effects
    let count = 0
    for (const effect of world.effects) {
      const { layers, matrixWorld } = effect.object
      if (!effect.isSeen || !layers.test(camera.object.layers) || !effect.isShownIn(world.root)) continue
      if (isNear(place.setFromMatrixPosition(matrixWorld), camera)) seen[count++] = effect
    }
    // Shortened only at the end: an array that is emptied first loses its storage.
    seen.length = count
    if (count === 0) return null
    let batch = this.#batches.get(camera)
    if (!batch) {
      batch = new EffectBatch(sprites)
      this.#batches.set(camera, batch)
    }
    batch.fill(seen, camera)
    return batch
  }
}

/** The default order also compares depths, which allocates and saves nothing: solid figures barely cover each other. */
const byMaterial = (a: RenderItem, b: RenderItem) => a.renderOrder - b.renderOrder || a.material.id - b.material.id

const isLookedAt = (camera: Camera3D) => camera.target?.isSeen === true && camera.isShownIn(world.root)

const place = new Vector3()
const isNear = (point: Vector3, { object }: Camera3D) => object.position.distanceToSquared(point) < SIGHT * SIGHT
