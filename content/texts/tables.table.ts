import { allTexts } from '../tables/texts'
import { sampleTables } from '../tables/write'

// What the rows of the configuration tables say.
await sampleTables()
export default allTexts()
