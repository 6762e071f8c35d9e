import { existsSync, mkdirSync, readFileSync, renameSync, writeFileSync } from 'node:fs'
import { dirname } from 'node:path'
import type { Saved } from './world'

/** Reads the save file. An unreadable file is renamed, since the next save would overwrite it and it may be repaired by hand. */
export function readSaved(file: string): Saved | undefined {
  if (!existsSync(file)) return undefined
  try {
    const saved: Saved = JSON.parse(readFileSync(file, 'utf8'))
    if (!saved.players.every(player => player.id && player.parts)) throw new Error('a player is incomplete')
    return saved
  } catch (error) {
    const aside = `${file}.damaged-${Date.now()}`
    renameSync(file, aside)
    console.warn(`${file} can't be read (${error}). It is kept as ${aside}, and all players start anew.`)
    return undefined
  }
}

/** Replaces the file only after everything is written: a half-written file would lose all players. */
export function writeSaved(file: string, saved: Saved): void {
  mkdirSync(dirname(file), { recursive: true })
  writeFileSync(`${file}.new`, JSON.stringify(saved))
  renameSync(`${file}.new`, file)
}
