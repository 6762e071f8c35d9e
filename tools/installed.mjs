import { readFileSync } from 'node:fs'
import { join } from 'node:path'

/** @typedef {{ version: string, optional?: boolean, os?: string[], cpu?: string[], libc?: string[] }} Package */

/** This machine, in the words by which packages name the system that they are made for. */
function thisSystem() {
  const report = /** @type {any} */ (process.report)
  report.excludeNetwork = true
  const libc = report.getReport().header.glibcVersionRuntime ? 'glibc' : 'musl'
  return { os: process.platform, cpu: process.arch, libc }
}

/**
 * Whether the installed packages match the lock file. Of the optional ones, those for this system must be there: the folder may come
 * from another one, such as the machine around a container.
 */
export function isInstalled(folder = '.', { os, cpu, libc } = thisSystem()) {
  /** @type {(list: string) => Record<string, Package>} */
  const read = list => JSON.parse(readFileSync(join(folder, list), 'utf8')).packages
  let installed
  try {
    // npm writes this list when all packages are there.
    installed = read('node_modules/.package-lock.json')
  } catch {
    // The list is missing, or damaged since the machine has lost its power.
    return false
  }
  /** @type {(entry: Package) => boolean | undefined} */
  const isForThis = entry => entry.os?.includes(os) && entry.cpu?.includes(cpu) && (!entry.libc || entry.libc.includes(libc))
  return Object.entries(read('package-lock.json')).every(
    ([path, entry]) => path === '' || (entry.optional && !isForThis(entry)) || installed[path]?.version === entry.version,
  )
}
