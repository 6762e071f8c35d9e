import { int32, string } from '#core/binary/layout'
import { strSplitToInt, strSplitToInts } from '#core/text/numberText'
import { managerHub } from '#hubs'
import { rowOf } from '../templates/templateInfo'
import { listOf } from '../templates/templateList'

export class ConditionTemplateInfo extends rowOf({ id: int32 }, { value: string }) {}

export type Row = readonly number[]

/** The define table: a text for every key, and the forms in which it is read. A key that is missing reads as empty or 0. */
export class DefineTable extends listOf(ConditionTemplateInfo) {
  private readonly known = new Map<string | number, unknown>()

  getItem(key: number): ConditionTemplateInfo | null {
    return this.detailed(key)
  }

  getValueStr(key: number): string {
    return this.getItem(key)?.value ?? ''
  }

  getValueNumber(key: number): number {
    return Number(this.getValueStr(key))
  }

  getValueList(key: number, separator = ','): number[] {
    return strSplitToInt(this.getValueStr(key), separator)
  }

  getValueList2(key: number, separators: readonly [string, string] = ['|', ',']): number[][] {
    return strSplitToInts(this.getValueStr(key), separators)
  }

  /** Made once: the table does not change during a run. */
  protected once<T>(name: string | number, make: () => T): T {
    if (this.known.has(name)) return this.known.get(name) as T
    const value = make()
    if (managerHub.templateParser.isAllParse) this.known.set(name, value)
    return value
  }

  /** The value as a list. It is kept by its key alone, since every key has only one form. */
  protected list(key: number, separator = ','): Row {
    return this.once(key, () => this.getValueList(key, separator))
  }

  /** The value as rows. */
  protected table(key: number): readonly Row[] {
    return this.once(key, () => this.getValueList2(key))
  }

  /** The first row that starts with these numbers. */
  protected first(key: number, ...start: number[]): Row | undefined {
    return this.table(key).find(row => start.every((cell, i) => row[i] === cell))
  }

  /** The last row that starts with these numbers: it replaces earlier ones. */
  protected last(key: number, ...start: number[]): Row | undefined {
    return this.table(key).findLast(row => start.every((cell, i) => row[i] === cell))
  }

  /** The first row whose range, its first two cells, holds the value. */
  protected range(key: number, value: number): Row | undefined {
    return this.table(key).find(([from, to]) => from <= value && value <= to)
  }

  /** Sums over the levels 1 to n; only the levels that were never asked for are computed. */
  protected sum(name: string, level: number, single: (level: number) => number): number {
    const sums = this.once(name, () => [0])
    for (let l = sums.length; l <= level; l++) sums.push(sums[l - 1] + single(l))
    return sums[Math.max(level, 0)]
  }
}
