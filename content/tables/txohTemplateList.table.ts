import { TxohTemplateInfo } from '../../src/features/ladders/emperor/txohTemplateList'
import { emperorDraws } from './ladders/wars'
import { table } from './sample'

export default table(TxohTemplateInfo, emperorDraws)
