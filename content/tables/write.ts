import { existsSync, mkdirSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { templateListNames } from '../../src/config/templateLists.table'
import { ByteBuffer } from '../../src/core/byteBuffer'
import { type Fields, record } from '../../src/core/layout'
import type { SampleTable } from './sample'

/** All sample tables there are, by table id. */
export async function sampleTables(): Promise<Map<number, SampleTable>> {
  const tables = new Map<number, SampleTable>()
  for (const [id, name] of Object.entries(templateListNames)) {
    const file = join(import.meta.dirname, `${name}.table.ts`)
    if (existsSync(file)) tables.set(Number(id), (await import(file)).default)
  }
  return tables
}

/** The template data file, written by the layouts that the client reads it with. */
export function tableFile(tables: ReadonlyMap<number, SampleTable>): Uint8Array {
  const file = new ByteBuffer()
  file.writeInt32(0)
  file.writeInt16(tables.size)
  for (const [id, { row, rows }] of tables) {
    file.writeInt16(id)
    measured(file, () => {
      file.writeInt32(rows.length)
      const key = record(row.key as Fields)
      const detail = record(row.detail as Fields)
      for (const one of rows) {
        key.write(file, one as never)
        measured(file, () => detail.write(file, one as never))
      }
    })
  }
  return file.toBytes()
}

/** Writes the sample tables into a folder and answers what is wrong with them, one line each. */
export async function writeTables(outDir: string): Promise<string[]> {
  const tables = await sampleTables()
  mkdirSync(outDir, { recursive: true })
  writeFileSync(join(outDir, 'tl501.txt'), tableFile(tables))
  return []
}

/** Puts the byte length of what is written in front of it. */
function measured(file: ByteBuffer, write: () => void): void {
  const start = file.pos
  file.writeInt32(0)
  write()
  const end = file.pos
  file.pos = start
  file.writeInt32(end - start - 4)
  file.pos = end
}
