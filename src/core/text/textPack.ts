import { int32, list, string } from '../binary/layout'

/** A string pack file: texts by their ids, which are decimal numbers as text. */
export const textPack = list(int32, { id: string, text: string })
