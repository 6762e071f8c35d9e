import { GuideLink } from '#config/guide/guideLink.table'
import type { GuideTemplateInfo } from '#config/guide/guideTemplateList'
import { PanelId as P } from '#config/panels/panelId.table'
import type { StoredRow } from '#config/templates/templateInfo'
import { HEROES } from '../../../figures/heroes.table'
import { FIRST_PAY_HERO } from '../../rules'
import { say } from '../../texts'

// Functions with which the lessons of the guide are written.

export type Row = StoredRow<typeof GuideTemplateInfo>
export type Step = Partial<Row>
export type Panel = keyof typeof P

const [ANNOUNCEMENT, DIALOG, PROMPT, TRIAL] = [0, 1, 2, 3]

/** Tops of the dialog box on a screen of height 1280. It is 380 high and must not cover the node at which the finger points. */
export const Box = { high: 40, middle: 420, overButton: 590, overChat: 690, low: 720 } as const

/** A line of dialog without its position: side, portrait, speaker and text. */
type Speech = string
const speaker = (side: number, portrait: number, name: string) => (words: string | number): Speech =>
  [side, portrait, name, typeof words === 'number' ? words : say(words)].join()
export const mentor = speaker(2, 101, '晨锋')
export const archerName = HEROES.find(({ role }) => role === FIRST_PAY_HERO)!.name
export const archer = speaker(2, FIRST_PAY_HERO, archerName)
export const player = speaker(1, 0, '&')

export const talkAt = (y: number, ...lines: Speech[]): Step => ({ type: DIALOG, content: lines.map(line => `${line},0,${y}`).join('|') })

export const talk = (...lines: Speech[]): Step => talkAt(Box.overChat, ...lines)

export const prompt: Step = { type: PROMPT, finger: true, skip: 1 }

/** Groups of numbers: role, stage, stars and anger, followed by one group for each property. */
export const trial = (content: string): Step => ({ type: TRIAL, content })

/** The offset of the fingertip from a node's position, which is the middle for buttons and the upper left corner for others. */
export const fingerAt = (x: number, y: number): Step => ({ offset: `${70 - x},${50 - y}` })

/** Points at the node that a panel returns for a step. */
export const point = (id: number, panel: Panel, y: number, ...lines: Speech[]): Step => ({
  ...talkAt(y, ...lines), id, panel_id: P[panel], finger: true, ...fingerAt(0, 0),
})

/** Points at a tab of the main menu or a node of the fight panel. */
export const pointAtLink = (link_iconid: number, y: number, ...lines: Speech[]): Step => ({
  ...talkAt(y, ...lines), link_iconid, finger: true, ...fingerAt(0, 0),
})

export const tabOf = (panel: Panel): number => (panel === 'leaderMainPanel' ? GuideLink.leaderTab : GuideLink.firstTab - 1 + P[panel])
export const pointAtTab = (panel: Panel, ...lines: Speech[]): Step => pointAtLink(tabOf(panel), Box.overChat, ...lines)

/** Shows the medal of a panel, which then flies to a link. */
export const announce = (panel: Panel, name: string, link_iconid: number): Step => ({
  type: ANNOUNCEMENT, panel_id: P.fightPanel, content: `2,guideMedals/guideMedals,${P[panel]},${name}`, link_iconid,
})

/** Steps that no panel refers to have ids from this number on. */
let lastId = 5000

/** The steps after a gate. */
export const lesson = (gate_id: number, merge_type: number, sysName: string, steps: Step[], common: Step = {}): Row[] =>
  steps.map(step => ({
    id: step.id ?? ++lastId, active_type: 0, gate_id, next_id: 0, type: DIALOG, panel_id: 0, content: '', merge_type, finger: false,
    link_iconid: 0, is_black: true, offset: '', skip: 0, isShenhe: false, openDay: 0, sysName, ...common, ...step,
  }))
