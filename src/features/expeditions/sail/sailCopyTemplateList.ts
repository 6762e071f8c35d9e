import { refer, texts } from '#config/templates/fields'
import { rowOf } from '#config/templates/templateInfo'
import { listOf } from '#config/templates/templateList'
import { int8, int32, string } from '#core/binary/layout'
import { strSplitToInts } from '#core/text/numberText'
import { sailSettings } from './sailRules'

const detail = {
  pass_pirate_num: int8,
  need_pass_sail_dup: int32,
  total_star: int8,
  /** Boxes between "|": stars needed, then awards. */
  star_award_list: refer(string, 'awardTemplateList', (text: string) => strSplitToInts(text).flatMap(([, ...awards]) => awards)),
  /** Routes between ";", points between "|", x and y. Route 0 is the start. */
  path: string,
  map: texts(','),
  image: string,
}

/** A copy of the sailing mode. */
export class SailCopyTemplateInfo extends rowOf({ id: int32 }, detail) {
  private routes?: number[][][]
  private boxes?: number[][]

  getPath(): number[][][] {
    this.routes ??= this.path.split(';').map(route => strSplitToInts(route))
    return this.routes
  }

  /** Of each star box: the stars that open it, then its awards. */
  getBoxes(): number[][] {
    this.boxes ??= strSplitToInts(this.star_award_list)
    return this.boxes
  }

  getMap(): string[] {
    return this.map
  }
}

export class SailCopyTemplateList extends listOf(SailCopyTemplateInfo) {
  private offered?: SailCopyTemplateInfo[]

  getTemp(id: number): SailCopyTemplateInfo | null {
    return this.detailed(id)
  }

  /** The copies on offer. After the last row, the rows from a given one on are repeated. */
  getList(): SailCopyTemplateInfo[] {
    if (this.offered) return this.offered
    const { firstRepeated: end, repeatedFrom, copyCount } = sailSettings()
    const copies: SailCopyTemplateInfo[] = []
    for (let place = 1; place <= copyCount; place++) {
      const id = place < end ? place : repeatedFrom + ((place - end) % (end - repeatedFrom))
      // The row before stands in for a missing one, so that the later copies keep their numbers.
      const copy = this.getTemp(id) ?? copies.at(-1)
      if (copy) copies.push(copy)
    }
    this.offered = copies
    return copies
  }
}
