import { filesIn } from '../pack/files'
import type { Step } from '../pack/step'

/** The configuration tables with their sample rows. */
export default {
  jobs: () => [{ name: 'rows', maker: 'content/makers/tables.ts', sources: filesIn('content/tables', '.ts') }],
} satisfies Step
