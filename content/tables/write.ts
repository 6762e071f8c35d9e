import type { Refers } from '#config/templates/fields'
import { type TemplateListName, templateListNames } from '#config/templates/templateLists.table'
import { ByteBuffer } from '#core/binary/byteBuffer'
import { record } from '#core/binary/layout'
import { allTables } from '.'
import type { SampleTable } from './sample'

/** All sample tables by table id. */
export function sampleTables(): Map<number, SampleTable> {
  const tables = new Map<number, SampleTable>()
  for (const [id, name] of Object.entries(templateListNames)) {
    const table = allTables[name]
    if (table) tables.set(Number(id), table)
  }
  return tables
}

/** The template data file, written with the same layouts with which the client reads it. */
export function tableFile(tables: ReadonlyMap<number, SampleTable>): Uint8Array {
  const file = new ByteBuffer()
  file.writeInt32(0)
  file.writeInt16(tables.size)
  for (const [id, { row, rows }] of tables) {
    const key = record(row.key)
    const detail = record(row.detail)
    file.writeInt16(id)
    measured(file, () => {
      file.writeInt32(rows.length)
      for (const entry of rows) {
        key.write(file, entry as never)
        measured(file, () => detail.write(file, entry as never))
      }
    })
  }
  return file.toBytes()
}

/** Writes something with its byte length in front of it. */
function measured(file: ByteBuffer, write: () => void): void {
  const start = file.pos
  file.writeInt32(0)
  write()
  const end = file.pos
  file.pos = start
  file.writeInt32(end - start - 4)
  file.pos = end
}

/** References of the rows: the text ids, and a message for each row of another table that does not exist. */
export function references(tables: ReadonlyMap<number, SampleTable>): { texts: Set<number>; missing: string[] } {
  const texts = new Set<number>()
  const missing = new Set<string>()
  const known = new Map<TemplateListName, Set<unknown>>()
  for (const [id, { row, rows }] of tables) {
    const [key] = Object.keys(row.key)
    known.set(templateListNames[id as keyof typeof templateListNames], new Set(rows.map(entry => (entry as Row)[key])))
  }
  for (const [id, { row, rows }] of tables) {
    const fields = Object.entries({ ...row.key, ...row.detail }) as [string, Partial<Refers>][]
    for (const [name, { refers }] of fields) {
      if (!refers) continue
      const target = refers.to === 'texts' ? texts : known.get(refers.to)
      for (const entry of rows) {
        for (const wanted of refers.ids((entry as Row)[name] as never, entry as Row)) {
          if (!wanted) continue
          if (refers.to === 'texts') texts.add(wanted)
          else if (!target?.has(wanted)) missing.add(`table ${id}, ${name}: ${refers.to} has no ${wanted}`)
        }
      }
    }
  }
  return { texts, missing: [...missing] }
}

type Row = Record<string, unknown>
