/*
 * Helpers for screens that list heroes: one narrows the heroes to a career, one adds the bar that
 * chooses the career, and one fills a list with named cells. The screen joins them: it filters
 * again in `onChoice` and passes the result to `fillHeroList`.
 */
import type { HeroItemInfo } from '#state/heroItemInfo'
import { HeroFilterOptionView } from '#ui/cells/heroFilterOptionView'
import { HeroNameGrid } from '#ui/cells/heroNameGrid'
import { fillList } from '#ui/kit/listFill'
import type { TUIList } from '#ui/kit/tuiList'
import type { TUINode } from '#ui/kit/tuiNode'

export const ALL_CAREERS = 0

/**
 * Returns a new array in the order of the input, even for `ALL_CAREERS`, so a caller can sort it
 * without touching the source.
 */
export const ofCareer = (heroes: readonly HeroItemInfo[], career: number): HeroItemInfo[] =>
  heroes.filter(hero => career === ALL_CAREERS || hero.getCareer() === career)

/** Adds the career filter to a place. When it has loaded, it selects all careers. */
export function addCareerBar(place: TUINode, gap: number | null, onChoice: (career: number) => void): HeroFilterOptionView {
  const bar = new HeroFilterOptionView(gap, onChoice)
  place.addNode(bar)
  return bar
}

interface HeroCells {
  size: readonly [width: number, height: number]
  scale: number
  /**
   * Takes the hero first, whereas `setup` takes the cell first.
   */
  onTap: (hero: HeroItemInfo, cell: HeroNameGrid) => void
  setup: (cell: HeroNameGrid, hero: HeroItemInfo) => void
}

/** Shows one named cell for each hero. */
export function fillHeroList(list: TUIList, heroes: readonly HeroItemInfo[], { size, scale, onTap, setup }: HeroCells): void {
  const make = (hero: HeroItemInfo) => {
    const cell = new HeroNameGrid()
    cell.setHeroInfo(hero)
    cell.setScale(scale, scale)
    cell.setClickCallBack(onTap)
    return cell
  }
  fillList(list, heroes, make, size, { setup })
}
