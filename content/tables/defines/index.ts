import type { SampleTables } from '../sample'
import defines from './defines.table'
import properties from './properties.table'

export default {
  conditionTemplateList: defines,
  propertyTemplateList: properties,
} satisfies SampleTables
