import { expect, test, vi } from 'vitest'
import { SampledBuffer } from './sampledBuffer'

test('the buffer grows with what it is used for, and begins anew once it was freed', () => {
  const renderbufferStorageMultisample = vi.fn()
  const gl = new Proxy({ renderbufferStorageMultisample }, { get: (target, name) => Reflect.get(target, name) ?? (() => ({})) })
  const buffer = new SampledBuffer(gl as never, { bindFramebuffer() {} } as never)
  buffer.take(700, 300)
  buffer.take(200, 200)
  buffer.take(100, 900)
  buffer.free()
  buffer.take(200, 200)
  const sizes = renderbufferStorageMultisample.mock.calls.map(([, , , width, height]) => `${width} x ${height}`)
  // Each allocation reports its size twice, for colour and depth, hence the Set. 100 x 900 keeps
  // the width of 700.
  expect([...new Set(sizes)]).toEqual(['700 x 300', '700 x 900', '200 x 200'])
})
