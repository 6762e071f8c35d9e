import { type Codec, int32, string } from '#core/binary/layout'
import { strSplitToInt, strSplitToInts } from '#core/text/numberText'
import { configHub, managerHub } from '#hubs'
import { ItemInfo } from '#state/itemInfo'
import { PropertyId } from '../properties/propertyId.table'
import type { PropertyItem } from '../properties/propertyItem'
import { PropertyType } from '../properties/propertyType'
import { type HeldField, held } from './templateInfo'
import type { TemplateListName } from './templateLists.table'

// The kinds of fields that tables are made of. Those that name rows of other tables or texts
// say so, and the content build checks that what they name exists.

/** A table, or the texts. */
export type Target = TemplateListName | 'texts'

/** The rows that a stored value names; what it means may depend on the rest of its own row. */
type Named = (stored: never, row: Record<string, unknown>) => readonly number[]

export interface Refers {
  readonly refers: { to: Target; ids: Named }
}

export const refer = <C extends object>(codec: C, to: Target, ids: Named): C & Refers => ({
  ...codec,
  refers: { to, ids },
})

/** The id of a row of another table; 0 for none. */
export const idOf = (to: Target, codec: Codec<number> = int32) => refer(codec, to, (id: number) => [id])

/** The id of a text; 0 for none. */
export const textId = idOf('texts')

/** The id of a text, written as digits. */
export const textIdText = refer(string, 'texts', (id: string) => strSplitToInt(id))

/** A list of texts. */
export const texts = (separator = '|') => held(string, text => (text ? text.split(separator) : []))

/** A list of numbers, perhaps the ids of another table. */
export function numbers(separator = ',', to?: Target): HeldField<string, number[]> {
  const split = (text: string) => strSplitToInt(text, separator)
  const field = held(string, split)
  return to ? refer(field, to, split) : field
}

/** Rows of numbers, the first of a row perhaps the id of a row of another table. */
export function numberRows(to?: Target): HeldField<string, number[][]> {
  const field = held(string, text => strSplitToInts(text))
  return to ? refer(field, to, (text: string) => strSplitToInts(text).map(row => row[0])) : field
}

/** Rows of numbers as they are, the first of a row the id of a row of another table. */
export const numberRowText = (to: Target) => refer(string, to, (text: string) => strSplitToInts(text).map(row => row[0]))

const awardIds = (text: string) => strSplitToInt(text, '|')

/** Award ids as they are. */
export const awardText = refer(string, 'awardTemplateList', awardIds)

/** Award ids, held as display items. */
export const awardItems: HeldField<string, ItemInfo[]> & Refers = refer(
  held(string, text => configHub.awardTemplateList.getPropsByStr(text, '|')),
  'awardTemplateList',
  awardIds,
)

/** Award ids between ",", held as display items. */
export const awardsByComma: HeldField<string, ItemInfo[]> & Refers = refer(
  held(string, text => configHub.awardTemplateList.getPropsByStr(text)),
  'awardTemplateList',
  (text: string) => strSplitToInt(text),
)

/** Rows of first day, last day, award ids: what is given depends on the day. */
export const awardWindows: HeldField<string, number[][]> & Refers = refer(
  held(string, text => strSplitToInts(text)),
  'awardTemplateList',
  (text: string) => strSplitToInts(text).flatMap(([, , ...awards]) => awards),
)

/** The award ids of all windows that hold the day. */
export const awardsOfDay = (windows: readonly (readonly number[])[], day: number): number[] =>
  windows.flatMap(([from, to, ...awards]) => (from <= day && day <= to ? awards : []))

const propertyIds = (text: string) => strSplitToInts(text).map(row => row[0])

/** Properties as they are. */
export const propertyText = refer(string, 'propertyTemplateList', propertyIds)

/** Properties, held as `PropertyItem` records. */
export const propertyItems: HeldField<string, PropertyItem[]> & Refers = refer(
  held(string, text => PropertyType.parsePropertyStr(text)),
  'propertyTemplateList',
  propertyIds,
)

const RATES = [PropertyId.attackRate, PropertyId.defenceRate, PropertyId.hpRate] as const

/** New `PropertyItem` records of rates of attack, defence and hp, in ten-thousandths. */
export const rateItems = (rates: readonly number[]): PropertyItem[] =>
  RATES.slice(0, rates.length).map((id, i) => PropertyType.createPropertyItem(id, rates[i]))

/** Items with their counts, held as display items. */
export const itemCounts: HeldField<string, ItemInfo[]> & Refers = refer(
  held(string, text => strSplitToInts(text).map(([id, count]) => ItemInfo.of(id, count))),
  'itemtemplateList',
  (text: string) => strSplitToInts(text).map(row => row[0]),
)

/** The id of a text, held as the text. */
export const textById: HeldField<number, string> & Refers = refer(
  held(int32, id => managerHub.yuyanbaoManager.getDescript(id)),
  'texts',
  (id: number) => [id],
)

/** The id of a text, written as digits and held as the text. */
export const textByIdText: HeldField<string, string> & Refers = refer(
  held(string, id => managerHub.yuyanbaoManager.getDescript(id)),
  'texts',
  (id: string) => strSplitToInt(id),
)
