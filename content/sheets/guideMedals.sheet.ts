/*
 * Picks the places whose panels are on a fixed list and paints each as a medal of size 176, keyed
 * by its panel's id.
 */
import { PanelId as P } from '#config/panels/panelId.table'
import { medal } from '../paint/objects'
import { places } from './panels.table'
import type { SharedSheet } from './sheet'

const ANNOUNCED: readonly number[] = [
  ...[P.blindBoxPanel, P.equipMainPanel, P.onHookPanel, P.wishBoxPanel, P.gourmetSupplyPanel, P.eggHousePanel, P.clubMainPanel],
  ...[P.leaderMainPanel, P.talentMainPanel, P.heroGemTabView, P.mountEquipTabView, P.wingEquipTabView, P.elfMainPanel],
  ...[P.starPatternTabView, P.collectionMainPanel, P.arenaMainPanel, P.advancePrisonMainPanel, P.bossMainPanel],
  ...[P.materialCopyMainPanel, P.commonCopyMainPanel, P.ShiKongMiJingPanel, P.mineMainPanel, P.gemCopyMainPanel],
  ...[P.sailCopySelectPanel, P.valorBattleMainPanel, P.leaderCopyMainPanel],
]

/** The functions that the guide announces, large, by the ids of their panels. */
export default {
  // Rows come from `places`, so a listed id without a row there gives no picture; if two rows
  // share a panel, the later one wins.
  pictures: () =>
    Object.fromEntries(
      places
        .filter(([panel]) => ANNOUNCED.includes(panel))
        .map(([panel, , glyph, of, disc, inner]) => [panel, medal(glyph, of, disc, 176, inner)]),
    ),
} satisfies SharedSheet
