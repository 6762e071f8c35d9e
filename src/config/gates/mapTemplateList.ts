import { int32, string } from '#core/binary/layout'
import { held, rowOf } from '../templates/templateInfo'
import { listOf } from '../templates/templateList'

export const mapPictureUrl = (name: string): string => `resources/res/gate/${name}.png`

/** Battle scene maps: pictures from the nearest layer to the farthest. */
export class MapTemplateInfo extends rowOf({ id: int32 }, { map: held(string, text => text.split(',')), musicId: int32 }) {
  /** An empty name leaves its layer without a picture. */
  getPictures(): string[] {
    return this.map.filter(name => name !== '').map(mapPictureUrl)
  }
}

export class MapTemplateList extends listOf(MapTemplateInfo) {
  readonly Default_MapId = 1001
  readonly Arena_MapId = 1009
  readonly Sail_MapId = 1016

  override getInfo(id: number): MapTemplateInfo | null {
    return this.detailed(id)
  }
}
