import type { Made } from './record'
import type { Reference } from './step'

interface Problem {
  text: string
  /** The jobs that cause the problem. */
  jobs: string[]
  /** Whether the build has succeeded all the same. */
  isHarmless?: true
}

/** References to missing things, things that are defined twice, warnings of the makers, and replacements of nothing. */
export function problems(all: Iterable<Made>, replacements: Record<string, string>): Problem[] {
  const given = new Map<string, string>()
  const found: Problem[] = []
  const made = [...all]
  for (const { job, files, gives, warnings } of made) {
    for (const [kind, ids] of Object.entries({ ...gives, file: [...files, ...(gives.file ?? [])] }))
      for (const id of ids) {
        const key = `${kind} ${id}`
        const earlier = given.get(key)
        if (earlier) found.push({ text: `twice: ${key}, from ${earlier} and ${job}`, jobs: [earlier, job] })
        else given.set(key, job)
      }
    found.push(...warnings.map(text => ({ text: `${job}: ${text}`, jobs: [job] })))
  }
  for (const [address, file] of Object.entries(replacements))
    if (!given.has(`file ${address}`))
      // Windows puts files such as Thumbs.db into folders.
      found.push({ text: `${file}: the game has no file or picture with this path`, jobs: [file], isHarmless: true })
  const missing = new Map<string, Set<string>>()
  for (const { job, needs } of made)
    for (const [kind, ids] of Object.entries(needs) as [Reference, string[]][])
      for (const id of ids) {
        const key = `${kind} ${id}`
        if (!given.has(key)) missing.set(key, (missing.get(key) ?? new Set()).add(job))
      }
  for (const [key, jobs] of missing)
    found.push({ text: `missing: ${key}, used by ${[...jobs].slice(0, 3).join(', ')}`, jobs: [...jobs] })
  return found
}
