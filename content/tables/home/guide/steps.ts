import { GuideLink } from '#config/guide/guideLink.table'
import type { GuideTemplateInfo } from '#config/guide/guideTemplateList'
import { PanelId as P } from '#config/panels/panelId.table'
import type { StoredRow } from '#config/templates/templateInfo'
import { say } from '../../texts'

// The words in which the lessons of the guide are written.

export type Row = StoredRow<typeof GuideTemplateInfo>
export type Step = Partial<Row>
export type Panel = keyof typeof P

const [ANNOUNCEMENT, DIALOG, PROMPT, TRIAL] = [0, 1, 2, 3]

/** Tops of the dialog box on a screen of 1280. It is 380 high and must leave the node free that the finger points at. */
export const Box = { high: 130, middle: 420, overButton: 590, low: 720 } as const

/** A line without its place: side, portrait, speaker and text. */
type Line = string
const speaker = (side: number, portrait: number, name: string) => (words: string | number): Line =>
  [side, portrait, name, typeof words === 'number' ? words : say(words)].join()
export const mentor = speaker(2, 101, '晨锋')
export const archer = speaker(2, 151, '枫羽')
export const player = speaker(1, 0, '&')

export const talkAt = (y: number, ...lines: Line[]): Step => ({ type: DIALOG, content: lines.map(line => `${line},0,${y}`).join('|') })

export const talk = (...lines: Line[]): Step => talkAt(Box.low, ...lines)

export const prompt: Step = { type: PROMPT, finger: true, skip: 1 }

/** Number groups: role, stage, stars and anger, then one property each. */
export const trial = (content: string): Step => ({ type: TRIAL, content })

/** The offset that puts the fingertip so far from a node's position, which is the middle of a button and else the corner. */
export const fingerAt = (x: number, y: number): Step => ({ offset: `${70 - x},${50 - y}` })

/** The finger at what a panel offers for a step. */
export const point = (id: number, panel: Panel, y: number, ...lines: Line[]): Step => ({
  ...talkAt(y, ...lines), id, panel_id: P[panel], finger: true, ...fingerAt(0, 0),
})

/** The finger at a tab of the main menu or at something on the fight panel. */
export const pointAtLink = (link_iconid: number, y: number, ...lines: Line[]): Step => ({
  ...talkAt(y, ...lines), link_iconid, finger: true, ...fingerAt(0, 0),
})

export const tabOf = (panel: Panel): number => (panel === 'leaderMainPanel' ? GuideLink.leaderTab : GuideLink.firstTab - 1 + P[panel])
export const pointAtTab = (panel: Panel, ...lines: Line[]): Step => pointAtLink(tabOf(panel), Box.low, ...lines)

/** The medal of a panel flies to a link. */
export const announce = (panel: Panel, name: string, link_iconid: number): Step => ({
  type: ANNOUNCEMENT, panel_id: P.fightPanel, content: `2,guideMedals/guideMedals,${P[panel]},${name}`, link_iconid,
})

/** Steps that no screen knows are numbered from here. */
let lastId = 5000

/** The steps that run after a gate. Give a gate one lesson at most: a reload offers only what the last gate has left. */
export const lesson = (gate_id: number, merge_type: number, sysName: string, steps: Step[], all: Step = {}): Row[] =>
  steps.map(step => ({
    id: step.id ?? ++lastId, active_type: 0, gate_id, next_id: 0, type: DIALOG, panel_id: 0, content: '', merge_type, finger: false,
    link_iconid: 0, is_black: true, offset: '', skip: 0, isShenhe: false, openDay: 0, sysName, ...all, ...step,
  }))
