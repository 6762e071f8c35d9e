import { ConditionType } from '#config/defines/conditionType.table'
import defines from './defines.table'

/** All numbers of a setting in their order, for texts that name them. */
export function setting(key: keyof typeof ConditionType): number[] {
  const { value } = (defines.rows as readonly { id: number; value: string }[]).find(({ id }) => id === ConditionType[key])!
  return value.split(/[,|;]/).map(Number)
}
