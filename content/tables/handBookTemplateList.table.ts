/*
 * Pairs the hand book template with the score marks in `collectionMarks`.
 */
import { HandBookTemplateInfo } from '../../src/features/heroes/handBook/handBookTemplateList'
import { collectionMarks } from './growth/heroes'
import { table } from './sample'

export default table(HandBookTemplateInfo, collectionMarks)
