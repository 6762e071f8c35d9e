import type { WebGLRenderer } from 'pixi.js'
import { changedNodes } from '../2d/changes'
import { useInkMeasure } from '../2d/digits'
import { usePictureLoader } from '../2d/pictures'
import { useGlyphMeasure } from '../2d/text/glyphs'
import { useTextEditor } from '../2d/textInput'
import type { FrameClock } from '../frameClock'
import type { ResourceLoader } from '../resourceLoader'
import type { ModelPicture, Screen, Stage, WorldPass } from '../stage'
import { startSettings } from '../startSettings'
import { screenDecoders } from './decoders'
import { measureInk } from './ink'
import { createModelPicture } from './modelPicture'
import { NodeView, type Surroundings } from './nodeView'
import { createRenderer } from './pixi'
import { listenToPointers } from './pointerEvents'
import { TextAtlas } from './textAtlas'
import { PageTextEditor } from './textEditor'
import { measureGlyph } from './textPainter'
import type { TextView } from './textView'

/** How many texts a frame checks for their size. */
const SETTLED_TEXTS = 12

export interface ScreenOptions {
  /** Smooth edges of 3D figures. The dearest option on weak devices. */
  antialias?: boolean
}

/** Opens the canvas of a stage in a page element, which it fills. Pictures, sheets, prefabs and fonts can be loaded then. */
export async function openScreen(
  stage: Stage,
  host: HTMLElement,
  loader: ResourceLoader,
  options: ScreenOptions = {},
): Promise<Screen> {
  const canvas = document.createElement('canvas')
  canvas.style.cssText = 'display:block;width:100%;height:100%;touch-action:none'
  host.appendChild(canvas)
  const gl = canvas.getContext('webgl2', {
    alpha: false,
    depth: true,
    stencil: true,
    antialias: options.antialias ?? true,
    powerPreference: 'high-performance',
  })
  if (!gl) throw new Error('this device draws no WebGL2')
  useGlyphMeasure(measureGlyph)
  useInkMeasure(measureInk)
  const screen = new PageScreen(stage, host, canvas, gl, await createRenderer(canvas, gl))
  stage.screen = screen
  Object.assign(
    loader.decoders,
    screenDecoders(() => screen.fontArrived()),
  )
  usePictureLoader(loader)
  const editor = new PageTextEditor(stage, host)
  useTextEditor(editor)
  // The keyboard of a phone takes part of the window: the stage must not shrink for it.
  const follow = () => {
    if (!editor.isOpen) stage.fit(host.clientWidth, host.clientHeight)
  }
  new ResizeObserver(follow).observe(host)
  follow()
  listenToPointers(stage, canvas)
  return screen
}

class PageScreen implements Screen {
  readonly canvas: HTMLCanvasElement
  readonly gl: WebGL2RenderingContext
  readonly #stage: Stage
  readonly #host: HTMLElement
  readonly #pixi: WebGLRenderer
  readonly #around: Surroundings
  readonly #root: NodeView
  #settling: Iterator<TextView> = [].values()
  #world: WorldPass | null = null
  #lost = false
  /** The canvas shows something else than the nodes say. */
  #stale = true

  constructor(stage: Stage, host: HTMLElement, canvas: HTMLCanvasElement, gl: WebGL2RenderingContext, pixi: WebGLRenderer) {
    this.#stage = stage
    this.#host = host
    this.canvas = canvas
    this.gl = gl
    this.#pixi = pixi
    this.#around = { atlas: new TextAtlas(pixi), density: 1, texts: new Set() }
    this.#root = new NodeView(stage.root, this.#around)
    canvas.addEventListener('webglcontextlost', () => {
      this.#lost = true
    })
    canvas.addEventListener('webglcontextrestored', () => {
      this.#lost = false
      this.#stale = true
      this.#around.atlas.reset()
      this.repaintTexts()
    })
  }

  get pixelWidth(): number {
    return this.canvas.width
  }
  get pixelHeight(): number {
    return this.canvas.height
  }
  get scale(): number {
    return this.#around.density
  }

  get world(): WorldPass | null {
    return this.#world
  }
  set world(world: WorldPass | null) {
    this.#world = world
    this.#stale = true
    // The library that came has touched the context.
    this.#pixi.resetState()
  }

  resize(): void {
    const ratio = Math.min(devicePixelRatio || 1, startSettings.maxPixelRatio)
    const { width, height } = this.#stage
    const density = (this.#host.clientWidth * ratio) / width
    // In real pixels, so texts are sharp.
    this.#pixi.resize(width, height, density)
    this.#stale = true
    if (density === this.#around.density) return
    this.#around.density = density
    this.repaintTexts()
  }

  repaintTexts(): void {
    for (const text of this.#around.texts) text.forget()
  }

  fontArrived(): void {
    useGlyphMeasure(measureGlyph)
    for (const text of this.#around.texts) text.label.fontArrived()
  }

  createModelPicture(width: number, height: number): ModelPicture {
    return createModelPicture(this.#pixi, width, height, this.scale)
  }

  draw(): void {
    if (this.#lost) return
    const moves = this.#world?.isNeeded ?? false
    let beneath = false
    if (moves) {
      beneath = this.#world!.draw()
      this.#pixi.resetState()
    }
    this.#settleTexts()
    // A window that stands still costs nothing.
    if (!moves && !this.#stale && changedNodes.length === 0) return
    this.#showChanges()
    this.#pixi.render({ container: this.#root, clear: !beneath })
    // When the world goes, its last picture has to go too.
    this.#stale = moves
  }

  run(frame: FrameClock): void {
    frame.add(() => this.#stage.step(frame.delta))
    frame.draw = () => this.draw()
  }

  /** Looks at a few texts each frame, and has at most one painted anew. */
  #settleTexts(): void {
    for (let i = 0; i < SETTLED_TEXTS; i++) {
      const next = this.#settling.next()
      if (next.done) {
        this.#settling = this.#around.texts.values()
        return
      }
      if (next.value.settle()) return
    }
  }

  /** Texts may take their size only now, which moves others: the list may grow meanwhile. */
  #showChanges(): void {
    for (let i = 0; i < changedNodes.length; i++) {
      const node = changedNodes[i]
      const view = node.view as NodeView | null
      // A view out of the tree catches up when it comes back.
      if (!view || (view !== this.#root && !view.parent)) continue
      try {
        view.catchUp()
      } catch (error) {
        this.#stage.report(error)
      }
    }
    changedNodes.length = 0
  }
}
