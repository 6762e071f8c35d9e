import type { Maker } from '../pack/step'
import { leveled } from '../sounds/level'
import { Mix } from '../sounds/mix'
import { mp3 } from '../sounds/mp3'
import { MUSIC, SOUNDS } from '../sounds/sounds'

export default ((id, out) => {
  const { make, level, channels, kilobits } = SOUNDS[id]
  // In tests the music is silent, since nobody hears it.
  const sound = out.test && id in MUSIC ? new Mix(1).finish() : leveled(make(), level)
  out.write(`resources/res/audio/${id}.mp3`, mp3(sound, channels, kilobits))
}) satisfies Maker<number>
