import { extensions, FilterPipe, FilterSystem, Ticker, WebGLRenderer } from 'pixi.js'
// Without it PixiJS compiles code from strings, which the security policy of many sites forbids.
import 'pixi.js/unsafe-eval'
import { startSettings } from '../startSettings'
import { ClipPipe } from './clip'
import { QuadBatcher, QuadPipe } from './quadView'

// Only these parts of PixiJS are used; its own texts, events and sprites stay out of the bundle.
extensions.add(FilterSystem, FilterPipe, QuadPipe, QuadBatcher, ClipPipe)

export async function createRenderer(canvas: HTMLCanvasElement, context: WebGL2RenderingContext): Promise<WebGLRenderer> {
  // `FrameClock` runs the frames.
  for (const ticker of [Ticker.shared, Ticker.system]) {
    ticker.autoStart = false
    ticker.stop()
  }
  const renderer = new WebGLRenderer()
  await renderer.init({
    canvas,
    context,
    width: startSettings.designWidth,
    height: startSettings.designHeight,
    backgroundColor: startSettings.background,
    clearBeforeRender: false,
    skipExtensionImports: true,
    // `PictureTextures` and `TextAtlas` free what is unused.
    gcActive: false,
  })
  return renderer
}
