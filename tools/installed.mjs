import { readFileSync } from 'node:fs'
import { join } from 'node:path'

/** This machine, in the words by which packages name the system that they are made for. */
function thisSystem() {
  process.report.excludeNetwork = true
  const libc = process.report.getReport().header.glibcVersionRuntime ? 'glibc' : 'musl'
  return { os: process.platform, cpu: process.arch, libc }
}

/**
 * Whether the installed packages match the lock file. Of the optional ones, those for this system must be there: the folder may come
 * from another one, such as the machine around a container.
 */
export function isInstalled(folder = '.', { os, cpu, libc } = thisSystem()) {
  const read = list => JSON.parse(readFileSync(join(folder, list), 'utf8')).packages
  let installed
  try {
    // npm writes this list when all packages are there.
    installed = read('node_modules/.package-lock.json')
  } catch {
    // There is none, or the machine has lost its power since.
    return false
  }
  const isForThis = one => one.os?.includes(os) && one.cpu?.includes(cpu) && (!one.libc || one.libc.includes(libc))
  return Object.entries(read('package-lock.json')).every(
    ([path, one]) => path === '' || (one.optional && !isForThis(one)) || installed[path]?.version === one.version,
  )
}
