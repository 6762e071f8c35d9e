import { TitleTemplateInfo } from '../../src/features/growth/title/titleTemplateList'
import { titles } from './growth/honours'
import { table } from './sample'

export default table(TitleTemplateInfo, titles)
