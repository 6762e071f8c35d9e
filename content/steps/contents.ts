import { readdirSync } from 'node:fs'
import { join } from 'node:path'
import { filesIn } from '../pack/files'
import type { Step } from '../pack/step'

const others = readdirSync(import.meta.dirname)
  .map(file => file.replace('.ts', ''))
  .filter(step => step !== 'contents')

/** A list of what the pack holds, for the gallery. */
export default {
  after: others,
  jobs: ({ root }) => {
    const found = (folder: string, ending: string) =>
      filesIn(join(root, 'resources', folder), ending).map(file =>
        file.slice(join(root, 'resources', folder).length + 1, -ending.length),
      )
    const args = {
      views: found('preview', '.json').filter(name => name !== 'contents'),
      sheets: found('ui', '.atlas'),
      sounds: found('res/audio', '.mp3'),
    }
    return [{ name: 'contents', maker: 'content/makers/contents.ts', args }]
  },
} satisfies Step
