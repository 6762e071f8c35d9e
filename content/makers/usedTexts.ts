import { readFileSync } from 'node:fs'
import type { Maker } from '../pack/step'

/** Finds the text ids that the code names. */
export default ((files, out) => {
  const ids = new Set<string>()
  for (const file of files) {
    const code = readFileSync(file, 'utf8').replace(/\/\*[\s\S]*?\*\/|\/\/.*/g, '')
    for (const [id] of code.matchAll(/\b1000[01]\d{3}\b/g)) ids.add(id)
  }
  out.need('text', ...ids)
}) satisfies Maker<string[]>
