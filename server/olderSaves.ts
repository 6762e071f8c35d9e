import { formerRules } from './formerRules.table'
import { openingTimes } from './realm'
import type { Saved } from './world'

/** Servers that were first started before this time had `formerRules`, and one of them was older. */
const CHANGED = Date.UTC(2026, 11, 27, 17, 31)
const OLDER = { id: 11, seconds: 3 * 86_400 }

/** Adds to a save file of an earlier version what it lacks: when the servers opened, and what had opened the systems. */
export function completed(saved: Partial<Saved>): Partial<Saved> {
  const { started } = saved
  if (started === undefined || saved.opened) return saved
  const opened = openingTimes(started)
  if (started >= CHANGED) return { ...saved, opened }
  return { ...saved, opened: { ...opened, [OLDER.id]: opened[OLDER.id] - OLDER.seconds }, systems: formerRules }
}
