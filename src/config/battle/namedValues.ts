import type { SceneConst } from './sceneConst.table'

// Battle tables write a rule as a code and its numbers: "202,2,3,10201,10301,10000,0". The tables of values (`*Values.table.ts`)
// name these numbers, for the rules that read them and for the content that writes them.

/** The codes of `SceneConst` whose names begin so. */
export type CodesOf<Prefix extends string> = (typeof SceneConst)[Extract<keyof typeof SceneConst, `${Prefix}${string}`>]

/** "rate most?" names the numbers behind a code. One with "?" may be missing, and "...states" takes all that follow. */
type Names<Text extends string> = Text extends `${infer First} ${infer Rest}` ? First | Names<Rest> : Text

/** The numbers as the names say. */
export type Values<Text extends string, Value = number> = {
  readonly [Name in Names<Text> as Name extends '' | `${string}?` | `...${string}` ? never : Name]: Value
} & {
  readonly [Name in Names<Text> as Name extends `${infer Optional}?` ? Optional : never]?: Value
} & {
  readonly [Name in Names<Text> as Name extends `...${infer Rest}` ? Rest : never]: readonly Value[]
}

/** A rule for each code of a table. A missing one does not compile. */
export type RulesFor<Table, Args extends unknown[], Result = void> = {
  readonly [Code in keyof Table]: (values: Values<Extract<Table[Code], string>>, ...args: Args) => Result
}

/** One table of the parts of another. */
export type Merged<Part> = {
  readonly [Code in Part extends unknown ? keyof Part : never]: Part extends Record<Code, infer Names> ? Names : never
}

const LIST = '...'

function named(names: string, numbers: readonly number[]): object {
  const values: Record<string, number | readonly number[]> = {}
  names.split(' ').forEach((name, i) => {
    if (name.startsWith(LIST)) values[name.slice(LIST.length)] = numbers.slice(i + 1)
    else if (i + 1 < numbers.length) values[name.replace('?', '')] = numbers[i + 1]
  })
  return values
}

/** Gives the values of an entry by their names. Entries of tables never change, so each is taken apart once. */
export function valueReader(table: Readonly<Record<number, string>>): (entry: readonly number[]) => object {
  const known = new WeakMap<readonly number[], object>()
  return entry => {
    let values = known.get(entry)
    if (!values) {
      values = named(table[entry[0]] ?? '', entry)
      known.set(entry, values)
    }
    return values
  }
}

/** Calls the rule of an entry's code with the entry's values. The answer is undefined for a code without a rule. */
export function ruleRunner<Args extends unknown[], Result>(
  table: Readonly<Record<number, string>>,
  rules: Readonly<Record<number, (values: never, ...args: Args) => Result>>,
): (entry: readonly number[], ...args: Args) => Result | undefined {
  const read = valueReader(table)
  return (entry, ...args) => rules[entry[0]]?.(read(entry) as never, ...args)
}

/** The reverse, for the content: the numbers behind the code. Of those left out only the last ones are not written. */
export function numbersOf<Value>(
  names: string,
  values: Readonly<Record<string, Value | readonly Value[]>>,
  blank: Value,
): Value[] {
  const numbers: Value[] = []
  names.split(' ').forEach((name, i) => {
    const value = values[name.replace(/^\.{3}|\?$/g, '')]
    if (value === undefined) return
    while (numbers.length < i) numbers.push(blank)
    numbers.push(...([value].flat() as Value[]))
  })
  return numbers
}

export const mergeParts = <Parts extends object>(parts: Parts) =>
  Object.fromEntries(Object.values(parts).flatMap(part => Object.entries(part))) as Merged<Parts[keyof Parts]>
