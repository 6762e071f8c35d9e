import { existsSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import { importsOf } from './imports'
import { sha } from './sha'

/** Calculates a hash for a file, which changes when the file or anything that it imports changes. */
export class Sources {
  private readonly files = new Map<string, { hash: string; next: string[] }>()
  private readonly hashes = new Map<string, string>()

  constructor(private readonly root: string) {}

  hash(file: string): string {
    let hash = this.hashes.get(file)
    if (hash === undefined) {
      const sources = new Set([file])
      const parts: string[] = []
      for (const source of sources) {
        const { hash, next } = this.read(source)
        parts.push(source + hash)
        for (const imported of next) sources.add(imported)
      }
      hash = sha(parts.sort().join())
      this.hashes.set(file, hash)
    }
    return hash
  }

  private read(file: string) {
    let known = this.files.get(file)
    if (!known) {
      known = { hash: sha(readFileSync(join(this.root, file))), next: [] }
      if (file.endsWith('.ts')) {
        const { files, packages } = importsOf(this.root, file)
        // For a package, the hash of its package.json is used, which contains the version.
        const described = packages.map(name => `node_modules/${/^(@[^/]+\/)?[^/]+/.exec(name)![0]}/package.json`)
        known.next = [...files, ...described.filter(path => existsSync(join(this.root, path)))]
      }
      this.files.set(file, known)
    }
    return known
  }
}
