import { setFields } from '#core/record'
import { addEquipCell, showEquipName } from '#features/gear/equip/equipCell'
import { configHub } from '#hubs'
import { EQUIP_PLACES, type HeroItemInfo } from '#state/heroItemInfo'
import { ItemInfo } from '#state/itemInfo'
import type { EquipGrid } from '#ui/cells/equipGrid'
import { showItem } from '#ui/cells/showItem'
import { ProfileText } from '../profileText.table'
import { OtherHeroTab } from './otherHeroTab'

type View = typeof import('./otherHeroEquipTabView.view').default

const artifactOf = ({ artifactId, artifactLevel }: HeroItemInfo): ItemInfo | null =>
  artifactId > 0 ? setFields(ItemInfo.of(artifactId, 1), { level: artifactLevel }) : null

/** A hero's equipment, artifact and rings. */
export class OtherHeroEquipTabView extends OtherHeroTab<View> {
  private cells: EquipGrid[] = []

  override initUI(): void {
    this.cells = EQUIP_PLACES.map(place => addEquipCell(this.ui[`equip${place}`]))
    for (const cell of this.cells) cell.addTouchTip()
  }

  protected drawHero(hero: HeroItemInfo): void {
    for (const place of EQUIP_PLACES) {
      const level = hero.getEquipLevel(place)
      const row = configHub.equipTemplateList.getLevelInfo(place, level)
      this.cells[place - 1].setItemInfo(place, level, hero)
      if (row) showEquipName(this.ui[`name${place}`], row)
    }
    this.drawSlot('artifact', artifactOf(hero))
    this.drawSlot('ring1', hero.getRingItemInfo(1))
    this.drawSlot('ring2', hero.getRingItemInfo(2))
  }

  private drawSlot(slot: 'artifact' | 'ring1' | 'ring2', item: ItemInfo | null): void {
    const place = this.ui[`${slot}/cell`]
    const cell = showItem(place, item)
    cell.noShowHero()
    cell.setHero(null)
    place.setVisible(item !== null)
    this.ui[`${slot}/stateLabel`].setStringById(item ? ProfileText.worn : ProfileText.nothingWorn)
  }
}
