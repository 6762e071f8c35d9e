import { type Codec, type Fields, int32, type Values } from '#core/binary/layout'

/** Base of every configuration row. */
export class TemplateInfo {
  /** What is read of every row while the file loads: its key. */
  static readonly key: Fields = { id: int32 }
  /** What is read on the first detailed use. */
  static readonly detail: Fields = {}

  id = 0
  isParsed = false
  /** Where the details stand in the file. */
  data2Pos = 0
}

/** A field of which the row holds something handier than what the file stores. */
export interface HeldField<S, H> extends Codec<S> {
  hold(stored: S): H
}

export const held = <S, H>(codec: Codec<S>, hold: (stored: S) => H): HeldField<S, H> => ({ ...codec, hold })

type Held<F> = {
  -readonly [K in keyof F]: F[K] extends { hold(stored: never): infer H } ? H : F[K] extends Codec<infer T> ? T : never
}

export interface RowClass<T extends TemplateInfo = TemplateInfo> {
  new (): T
  readonly key: Fields
  readonly detail: Fields
}

/** A row as it is written down for the file. */
export type StoredRow<R> = R extends { key: infer K; detail: infer D } ? Values<K> & Values<D> : never

/**
 * Base of a row class with the fields of its table: the key, then the details, in the order of the file.
 * `class MapTemplateInfo extends rowOf({ id: int32 }, { map: string, musicId: int32 }) {}`
 * A row holds the defaults until its own values are read.
 */
export function rowOf<K extends Fields, D extends Fields>(key: K, detail: D, defaults: Partial<Held<K> & Held<D>> = {}) {
  class Row extends TemplateInfo {
    static override readonly key = key
    static override readonly detail = detail
  }
  // biome-ignore lint/plugin: the row gets its fields here
  Object.assign(Row.prototype, defaults)
  return Row as unknown as { new (): TemplateInfo & Held<K> & Held<D>; readonly key: K; readonly detail: D }
}
