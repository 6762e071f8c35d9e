import { ArtifactTemplateInfo } from '../../src/features/gear/artifact/artifactTemplateList'
import { artifacts } from './gear/artifacts'
import { table } from './sample'

export default table(ArtifactTemplateInfo, artifacts)
