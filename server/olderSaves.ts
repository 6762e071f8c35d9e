import { packReplay, type Replay, type StoredReplay } from './features/fights/fights'
import { formerRules } from './formerRules.table'
import { openingTimes } from './realm'
import type { Saved } from './world'

/** Servers that were first started before this time had `formerRules`, and one of them was older. */
const CHANGED = Date.UTC(2026, 11, 27, 17, 31)
const OLDER = { id: 11, seconds: 3 * 86_400 }

/** Gives a save file of an earlier version today's form, with when the servers opened, and what had opened the systems. */
export function completed(saved: Partial<Saved>): Partial<Saved> {
  const { started } = saved
  for (const { parts } of saved.players ?? []) packReplays(parts)
  if (started === undefined || saved.opened) return saved
  const opened = openingTimes(started)
  if (started >= CHANGED) return { ...saved, opened }
  return { ...saved, opened: { ...opened, [OLDER.id]: opened[OLDER.id] - OLDER.seconds }, systems: formerRules }
}

/** Replays used to be stored as they are. */
function packReplays(parts: Record<string, object>): void {
  const fights = parts.fights as { replays: (Replay | StoredReplay)[] } | undefined
  if (fights) fights.replays = fights.replays.map(one => ('packed' in one ? one : packReplay(one)))
}
