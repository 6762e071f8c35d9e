/*
 * Holds the interpolants that useLinearKeys installs against the library's own, for a linear, a
 * stepped and a quaternion track. Both read the same track, so the library's reader has to be
 * created before the clip is changed.
 */
import { AnimationClip, type Interpolant, InterpolateDiscrete, QuaternionKeyframeTrack, VectorKeyframeTrack } from 'three'
import { expect, test } from 'vitest'
import { useLinearKeys } from './linearKeys'

/**
 * Half the angle goes into sine and cosine; sign -1 negates all four numbers yet means the same
 * rotation, which forces the short-way branch.
 */
const turn = (degrees: number, sign = 1) => [
  0,
  sign * Math.sin((degrees * Math.PI) / 360),
  0,
  sign * Math.cos((degrees * Math.PI) / 360),
]

test.each([
  new VectorKeyframeTrack('.position', [0.1, 0.2, 0.5], [0, 1, 2, 4, 1, 0, -2, 3, 3]),
  new VectorKeyframeTrack('.scale', [0.1, 0.2, 0.5], [1, 1, 1, 0, 0, 0, 2, 2, 2], InterpolateDiscrete),
  new QuaternionKeyframeTrack('.quaternion', [0.1, 0.2, 0.5], [...turn(0), ...turn(20), ...turn(45, -1)]),
])('$name is read as the library reads it, forwards, backwards and beyond its ends', track => {
  const reader = () => (track as unknown as { createInterpolant(): Interpolant }).createInterpolant()
  const library = reader()
  useLinearKeys(new AnimationClip('clip', 1, [track]))
  const linear = reader()
  expect(linear.constructor).not.toBe(library.constructor)
  // 0 lies before the first key and 0.9 after the last; the step back to 0.15 makes the remembered
  // key start over.
  for (const time of [0, 0.13, 0.2, 0.4, 0.9, 0.15, 0.45])
    expect([...linear.evaluate(time)]).toEqual([...library.evaluate(time)].map(value => expect.closeTo(value, 2)))
})
