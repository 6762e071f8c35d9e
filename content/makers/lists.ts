import type { Maker } from '../pack/step'
import { forbiddenWords } from '../texts/forbiddenWords'

// The particle shader has no variants here. With an empty list, the game skips the compilation.
const variants = { PARTICLESHURIKEN: [] }

export default ((_, out) => {
  out.write('resources/fileData.json', forbiddenWords)
  out.write('resources/res/shader1.json', variants)
  out.write('resources/res/shader2.json', variants)
  // Devices without compressed textures load the second file.
  for (const name of ['RoleShader', 'RoleShader2']) out.write(`resources/res/shader/${name}.shader`, { name })
}) satisfies Maker
