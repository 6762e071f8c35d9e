/*
 * Draws two parts of the boss screen: a horizontal track of damage tiers with their awards, and
 * the list of club members by damage. Both read dataHub.bossInfo at the moment they are updated,
 * so the caller has to call setInfo or updateRankList again after the data changes. The track
 * remembers the tiers and the best damage of its last setInfo; its cells take them from there when
 * they are created.
 */
import { UIConst } from '#config/panels/uiConst'
import { SharedText } from '#core/text/sharedText.table'
import { shortNumber } from '#core/text/sharedTexts'
import { text } from '#core/text/yuyanbaoManager'
import { drawRankMedal } from '#features/ladders/widgets/ladderWidgets'
import { dataHub, managerHub } from '#hubs'
import { showItem } from '#ui/cells/showItem'
import { rowsIn } from '#ui/kit/listRow'
import { NearNodes } from '#ui/kit/nearNodes'
import type { TUIImage } from '#ui/kit/tuiImage'
import type { TUIList } from '#ui/kit/tuiList'
import { HeadItem } from '#ui/widgets/headItem'
import { ExpeditionsText } from '../../expeditionsText.table'
import type { BossRankInfo } from '../bossInfo'
import { TRACK, trackLength } from '../bossRules'
import type { DamageTier } from '../bossTemplateList'

type View = typeof import('./bossMainPanel.view').default

const rows = rowsIn<View>('bossMainPanel')
const FIRST_CELL = { x: 195, y: 2 }
/** The x is chosen so that the bar ends below the cell of the tier reached. */
const BARS = { x: 72, y: 90, height: 24, inset: 3 }
/** The end of the bar's fill is scrolled to this x. */
const SHOWN_LENGTH = 250
const LEAST_RANK_ROWS = 4

export const damageLine = (textId: number, damage: number): string =>
  text(textId, UIConst.getColorString(shortNumber(damage), '#a73b1e'))

class BossMainAwardItem extends rows.awardItemLayer<{ tier: DamageTier; best: number }> {
  override resetView(): void {
    const { ui } = this
    const [threshold, awards] = this.data.tier
    const isReached = this.data.best >= threshold
    ui.label.setString(shortNumber(threshold))
    ui.reached.setVisible(isReached)
    // A tier with a single award passes null for the second cell.
    for (const i of [0, 1] as const) showItem(ui[`cell${i}`], awards[i] ?? null).setSelect(isReached, true)
  }
}

/** The track of damage tiers of the day or week boss, filled up to the player's best damage. */
export class BossDamageAwardLayer {
  private readonly ground: TUIImage
  private readonly filling: TUIImage
  private tiers: readonly DamageTier[] = []
  private best = 0
  private readonly cells: NearNodes<BossMainAwardItem>

  constructor(private readonly strip: TUIList) {
    this.ground = this.addBar('bar', 0)
    this.filling = this.addBar('fill_yellow', BARS.inset)
    strip.setScrollType('horizontal')
    this.cells = new NearNodes(
      strip,
      index => [FIRST_CELL.x + index * TRACK.step, FIRST_CELL.y],
      index => {
        const item = new BossMainAwardItem({ tier: this.tiers[index], best: this.best })
        item.setName(`tier${index}`)
        return item
      },
    )
  }

  private addBar(skin: string, inset: number): TUIImage {
    const image = managerHub.tCreator.createImage()
    this.strip.getItemNode().addNode(image)
    image.setName(skin)
    image.setCommonSkin(skin)
    image.setPosition(BARS.x + inset, BARS.y + inset)
    // The fill is inset by 3 at the top and the bottom, so it is 18 high within the 24 of the
    // ground.
    image.setSize(TRACK.start, BARS.height - 2 * inset)
    return image
  }

  /** Scrolls to the best damage if that is new, or if the player has chosen this boss. */
  setInfo(kind: number, isChosen: boolean): void {
    const tiers = dataHub.bossInfo.getBossTemp(kind)?.getAwards() ?? []
    const best = dataHub.bossInfo.getRecord(kind).hurt
    const length = trackLength(tiers, best)
    // This compares with the previous call, so it must run before the fields are overwritten. The
    // same best damage with the same tiers array leaves the player's scroll position alone. Tiers
    // are compared by identity, so a kind without a template, which gets a fresh empty array,
    // counts as new.
    const isNew = isChosen || best !== this.best || tiers !== this.tiers
    // A cell keeps the tier and the best damage that it was created with, so the old cells are
    // dropped here, and setCount comes last, when the new fields and the new width are in place.
    this.cells.clear()
    this.tiers = tiers
    this.best = best
    this.filling.setSize(length)
    this.ground.setSize(2 * TRACK.start + tiers.length * TRACK.step)
    this.strip.setContentViewSize(FIRST_CELL.x + tiers.length * TRACK.step)
    if (isNew) this.strip.component!.scrollTo(length - SHOWN_LENGTH, 0)
    this.cells.setCount(tiers.length)
  }
}

/** A club member's damage; without a record, an empty place. */
class BossMainRankItem extends rows.rankItemLayer<BossRankInfo | undefined> {
  override initUI(): void {
    const { ui, data: row } = this
    ui.stripe.setVisible(this.index % 2 === 0)
    ui.rank.setVisible(!!row)
    ui.nameLabel.setString(row?.nick ?? text(SharedText.vacant))
    ui.hurtLabel.setString(row ? damageLine(ExpeditionsText.damage, row.hurt) : text(SharedText.vacant))
    // An empty place ends here, because the medal, the rank number and the head need a record.
    if (!row) return
    drawRankMedal(ui['rank/paiming4'], row.rank)
    ui['rank/rankLabel'].setString(row.rank)
    new HeadItem(ui.head).setHeadInfo(row.headId, row.headBgId, row.sex)
  }
}

export function updateRankList(list: TUIList): void {
  const ranks = dataHub.bossInfo.clubBossRankList ?? []
  // With 2 ranks the list gets 4 rows, and ranks.at(2) and ranks.at(3) give undefined, which the
  // item draws as vacant. With 10 ranks nothing is padded.
  const padded = Array.from({ length: Math.max(ranks.length, LEAST_RANK_ROWS) }, (_, i) => ranks.at(i))
  list.setRows(padded, BossMainRankItem)
}
