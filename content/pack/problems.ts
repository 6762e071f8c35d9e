import type { Made } from './record'
import type { Reference } from './step'

/** What is referred to and missing, what is given twice, and what the makers warned of. */
export function problems(all: Iterable<Made>): string[] {
  const given = new Map<string, string>()
  const found: string[] = []
  const made = [...all]
  for (const { job, files, gives, warnings } of made) {
    for (const [kind, ids] of Object.entries({ ...gives, file: [...files, ...(gives.file ?? [])] }))
      for (const id of ids) {
        const key = `${kind} ${id}`
        const other = given.get(key)
        if (other) found.push(`twice: ${key}, from ${other} and ${job}`)
        else given.set(key, job)
      }
    found.push(...warnings.map(text => `${job}: ${text}`))
  }
  const missing = new Map<string, Set<string>>()
  for (const { job, needs } of made)
    for (const [kind, ids] of Object.entries(needs) as [Reference, string[]][])
      for (const id of ids) {
        const key = `${kind} ${id}`
        if (!given.has(key)) missing.set(key, (missing.get(key) ?? new Set()).add(job))
      }
  for (const [key, jobs] of missing) found.push(`missing: ${key}, used by ${[...jobs].slice(0, 3).join(', ')}`)
  return found
}
