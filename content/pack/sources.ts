import { createHash } from 'node:crypto'
import { existsSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import { importsOf } from '../../tools/imports'

/** Answers for a file one hash that changes when it or anything that it imports does. */
export class Sources {
  private readonly files = new Map<string, { hash: string; next: string[] }>()
  private readonly hashes = new Map<string, string>()

  constructor(private readonly root: string) {}

  hash(file: string): string {
    let hash = this.hashes.get(file)
    if (hash === undefined) {
      const all = new Set([file])
      const parts: string[] = []
      for (const one of all) {
        const { hash, next } = this.read(one)
        parts.push(hash)
        for (const other of next) all.add(other)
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
        // A package counts with its description, which names its version.
        const described = packages.map(name => `node_modules/${/^(@[^/]+\/)?[^/]+/.exec(name)![0]}/package.json`)
        known.next = [...files, ...described.filter(path => existsSync(join(this.root, path)))]
      }
      this.files.set(file, known)
    }
    return known
  }
}

export const sha = (data: string | Uint8Array) => createHash('sha1').update(data).digest('hex')
