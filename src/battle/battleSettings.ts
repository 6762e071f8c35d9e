/** What differs between the kinds of fight. */
export interface BattleSettings {
  /** HP changes, fighters die and area objects act. Off in a replay, where frames say what happened. */
  readonly runsRules: boolean
  /** Damage grows and shrinks with the ratio of the two fighters' power. */
  readonly usesPowerFactor: boolean
  /** The property that gives anger for a kill. */
  readonly killAnger: 'addAngerByKill' | 'addAngerByKill2'
  /** Enemy-death passives whose first value is 2 fire. */
  readonly firesDuelPassives: boolean
  /** Reserves replace dead enemies too, not only the player's fighters. */
  readonly hasEnemyReserves: boolean
}

/** The stage loop of the main screen. */
export const GATE_BATTLE: BattleSettings = {
  runsRules: true,
  usesPowerFactor: false,
  killAnger: 'addAngerByKill2',
  firesDuelPassives: false,
  hasEnemyReserves: false,
}

/** Two teams, as the server fights them. */
export const SERVER_BATTLE: BattleSettings = {
  runsRules: true,
  usesPowerFactor: true,
  killAnger: 'addAngerByKill',
  firesDuelPassives: true,
  hasEnemyReserves: true,
}

/** The playback of a recorded fight. */
export const REPLAY_BATTLE: BattleSettings = { ...SERVER_BATTLE, runsRules: false }
