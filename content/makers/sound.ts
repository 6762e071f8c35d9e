import type { Maker } from '../pack/step'
import { leveled } from '../sounds/level'
import { mp3 } from '../sounds/mp3'
import { SOUNDS } from '../sounds/sounds'

export default ((id, out) => {
  const { make, level, channels, kilobits } = SOUNDS[id]
  out.write(`resources/res/audio/${id}.mp3`, mp3(leveled(make(), level), channels, kilobits))
}) satisfies Maker<number>
