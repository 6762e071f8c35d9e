import type { GameConfig } from './gameConfig'
import type { LoadingView, Screen } from './screen'

/** What the hubs take over from the start of the client. */
export interface Driver {
  readonly gameConfig: GameConfig
  readonly loading: LoadingView | null
  readonly screen: Screen
  /** Suffix of the template data file, so that a test build can read another one. */
  readonly templateSuffix: string
}
