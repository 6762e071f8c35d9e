/*
 * Exports the function preview table with `previews` as its rows.
 */
import { FunctionPreviewTemplateInfo } from '../../src/features/home/preview/functionPreviewTemplateList'
import { previews } from './home/previews'
import { table } from './sample'

export default table(FunctionPreviewTemplateInfo, previews)
