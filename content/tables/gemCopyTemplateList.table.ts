/*
 * Pairs the gem dungeon's template with the rows in `gemBosses`.
 */
import { GemCopyTemplateInfo } from '../../src/features/dungeons/gemCopy/gemCopyTemplateList'
import { gemBosses } from './dungeons/copies'
import { table } from './sample'

export default table(GemCopyTemplateInfo, gemBosses)
