import { artifactItems } from '../gear/artifacts'
import { gemItems } from '../gear/gems'
import { ringItems } from '../gear/rings'
import { starPatternItems } from '../gear/starPatterns'

/** What heroes wear. */
export default [...artifactItems, ...ringItems, ...gemItems, ...starPatternItems]
