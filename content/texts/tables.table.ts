// Texts that are written in the rows of the configuration tables: names, descriptions, hints.
import '../tables'
import { allTexts } from '../tables/texts'

export default allTexts()
