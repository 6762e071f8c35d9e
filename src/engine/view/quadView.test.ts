import { Batcher, Texture, TextureSource } from 'pixi.js'
import { expect, test } from 'vitest'
import { Quads } from '../2d/quads'
import { QuadPipe, QuadView } from './quadView'

class PlainBatcher extends Batcher {
  override name = 'default'
  override vertexSize = 6
  override geometry = { destroy() {} } as never
  override shader = null as never
  packed = 0
  override packAttributes(): void {
    this.packed++
  }
  override packQuadAttributes(): void {}
}

test('a hidden view may change after the batcher that drew it last is gone', () => {
  const batcher = new PlainBatcher({ maxTextures: 1 })
  const pipe = new QuadPipe({ renderPipes: { batch: { addToBatch: (element: never) => batcher.add(element) } as never } })
  const view = new QuadView()
  const quads = new Quads()
  quads.add(0, 0, 10, 10, 0, 0, 1, 1)
  view.setQuads(quads, new Texture({ source: new TextureSource() }))
  batcher.begin()
  pipe.addRenderable(view, null as never)
  pipe.updateRenderable(view)
  expect(batcher.packed).toBe(1)
  batcher.destroy()
  pipe.updateRenderable(view)
  expect([batcher.packed, pipe.validateRenderable(view)]).toEqual([1, true])
})
