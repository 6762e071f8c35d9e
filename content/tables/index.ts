/*
 * Spreads the groups of tables of the whole content into one object, runs it through withWays once
 * and exports the result.
 */
import activities from './activities'
import battle from './battle'
import defines from './defines'
import dungeons from './dungeons'
import expeditions from './expeditions'
import gear from './gear'
import growth from './growth'
import home from './home'
import items from './items'
import ladders from './ladders'
import leader from './leader'
import profile from './profile'
import type { SampleTables } from './sample'
import shops from './shops'
import social from './social'
import { withWays } from './sources/ways'

/**
 * Where two groups have the same key, the later spread silently replaces the earlier one, so keys
 * must differ.
 */
export const allTables: SampleTables = withWays({
  ...activities,
  ...battle,
  ...defines,
  ...dungeons,
  ...expeditions,
  ...gear,
  ...growth,
  ...home,
  ...items,
  ...ladders,
  ...leader,
  ...profile,
  ...shops,
  ...social,
})
