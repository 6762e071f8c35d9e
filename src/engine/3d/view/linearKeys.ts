import { type AnimationClip, InterpolateDiscrete, InterpolateLinear, type KeyframeTrack } from 'three'

/**
 * Reads a track between its keys, in place of the library's interpolants: their calls allocate three numbers for each bone
 * of each figure in every frame. Keys lie close, so turns are blended straight and brought back to unit length.
 */
class LinearKeys {
  /** The mixer puts its own buffer here. */
  resultBuffer: Float64Array
  private readonly times: ArrayLike<number>
  private readonly values: ArrayLike<number>
  private readonly size: number
  private readonly isTurn: boolean
  private key = 0

  constructor(
    track: KeyframeTrack,
    private readonly isStepped: boolean,
  ) {
    this.times = track.times
    this.values = track.values
    this.size = track.getValueSize()
    this.isTurn = track.ValueTypeName === 'quaternion'
    this.resultBuffer = new Float64Array(this.size)
  }

  evaluate(time: number): Float64Array {
    const { times, values, size, resultBuffer: result } = this
    let key = time < times[this.key] ? 0 : this.key
    while (key + 1 < times.length && times[key + 1] <= time) key++
    this.key = key
    const next = Math.min(key + 1, times.length - 1)
    const share = next === key || this.isStepped ? 0 : Math.max(0, (time - times[key]) / (times[next] - times[key]))
    const from = key * size
    const to = next * size
    let likeness = 0
    if (this.isTurn) for (let i = 0; i < size; i++) likeness += values[from + i] * values[to + i]
    // A turn and its negative are the same; the nearer one is the short way.
    const weight = likeness < 0 ? -share : share
    let squares = 0
    for (let i = 0; i < size; i++) {
      result[i] = values[from + i] * (1 - share) + values[to + i] * weight
      squares += result[i] * result[i]
    }
    if (this.isTurn) for (let i = 0; i < size; i++) result[i] /= Math.sqrt(squares)
    return result
  }
}

function createLinearKeys(this: KeyframeTrack): LinearKeys {
  return new LinearKeys(this, false)
}

function createSteppedKeys(this: KeyframeTrack): LinearKeys {
  return new LinearKeys(this, true)
}

export function useLinearKeys(clip: AnimationClip): void {
  for (const track of clip.tracks) {
    const kind = track.getInterpolation()
    if (kind === InterpolateLinear) Object.assign(track, { createInterpolant: createLinearKeys })
    else if (kind === InterpolateDiscrete) Object.assign(track, { createInterpolant: createSteppedKeys })
  }
}
