import { readFileSync } from 'node:fs'
import type { Step } from '../pack/step'
import { photosIn } from '../paint/photos'

/** What the page and the loading view show beside the view's own prefab and sheet. */
export default {
  after: ['portraits'],
  jobs: ({ root }) => {
    const photosOf = (painting: string) => photosIn(readFileSync(`content/loose/${painting}.ts`, 'utf8'), root)
    return [
      { name: 'loading', maker: 'content/makers/start.ts', sources: photosOf('departure') },
      { name: 'icon', maker: 'content/makers/icon.ts', sources: photosOf('icon') },
    ]
  },
} satisfies Step
