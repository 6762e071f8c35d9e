import { ARTIFACT_BOOK as ARTIFACTS, HERO_BOOK as HEROES, NOT_CLAIMED } from '#features/heroes/handBook/bookRules'
import * as M from '#features/heroes/handBook/messages'
import { configHub } from '#hubs'
import { type Feature, on, playerState } from '../../game/feature'
import type { Player } from '../../game/player'
import { Reason, refuse } from '../../game/refusal'
import { inParts } from '../../game/wire'
import { giveAwards, itemsOf } from '../gear/bag'
import { heroesOf } from './roster'

const BOOKS = [HEROES, ARTIFACTS]
const ARTIFACT_BAG = 6
/** The state before the first claim: heroes start without a star, artifacts at level 1. */
const unclaimed = (book: number) => (book === ARTIFACTS ? 0 : NOT_CLAIMED)

type Levels = Record<number, number>

const state = playerState('handBook', () => ({
  /** The highest star of a hero, the highest level of an artifact, by book. */
  highest: { [HEROES]: {}, [ARTIFACTS]: {} } as Record<number, Levels>,
  claimed: { [HEROES]: {}, [ARTIFACTS]: {} } as Record<number, Levels>,
  // Both books share one score track.
  score: 0,
  index: 0,
}))

export const bookScore = (player: Player): number => state(player).score

const owned: Record<number, (player: Player) => [id: number, level: number][]> = {
  [HEROES]: player => Object.entries(heroesOf(player)).map(([id, hero]) => [Number(id), hero.starCount]),
  [ARTIFACTS]: player =>
    itemsOf(player)
      .filter(item => item.bagType === ARTIFACT_BAG)
      .map(item => [item.tempId, item.level ?? 1]),
}

/** Stores the player's present values, and returns the ids whose value has increased. */
function rise(player: Player, book: number): number[] {
  const highest = state(player).highest[book]
  const risen = owned[book](player).filter(([id, level]) => level > (highest[id] ?? NOT_CLAIMED))
  for (const [id, level] of risen) highest[id] = Math.max(level, highest[id] ?? NOT_CLAIMED)
  return [...new Set(risen.map(([id]) => id))]
}

/** Updates both books with the player's present values, and sends the changed entries. */
export function noteEntries(player: Player): void {
  for (const book of BOOKS) {
    const risen = rise(player, book)
    if (risen.length > 0) tellEntries(player, book, risen)
  }
}

function tellEntries(player: Player, type: number, ids: readonly number[]): void {
  const { highest, claimed } = state(player)
  const told = ids.map(id => ({ id, highQua: highest[type][id], haveGetQua: claimed[type][id] ?? unclaimed(type) }))
  for (const entries of inParts(told)) player.send(M.HandBookListMessage, { type, entries })
}

/** Also sent when it is empty, since the book of artifacts draws its cards only when this list arrives. */
function tellArtifacts(player: Player): void {
  rise(player, ARTIFACTS)
  tellEntries(player, ARTIFACTS, Object.keys(state(player).highest[ARTIFACTS]).map(Number))
}

const tellScore = (player: Player, type: number) =>
  player.send(M.HandBookScoreMessage, { type, score: state(player).score, index: state(player).index })

function scoreOf(book: number, id: number): number {
  const { conditionTemplateList: defines, roleTemplateList, itemtemplateList } = configHub
  return book === HEROES
    ? defines.getHandBookLevelUpGetScore(roleTemplateList.getInfo(id)?.quality ?? 0)
    : (defines.getArtifactHandBookScore(itemtemplateList.getTemp(id)?.quality ?? 0) ?? 0)
}

/** Claims the next level of an entry if it was reached. */
function claim(player: Player, book: number, id: number): boolean {
  const books = state(player)
  const level = (books.claimed[book]?.[id] ?? unclaimed(book)) + 1
  if (!(books.highest[book]?.[id] >= level)) return false
  books.claimed[book][id] = level
  books.score += scoreOf(book, id)
  return true
}

function tellClaimed(player: Player, type: number, ids: readonly number[]): void {
  if (ids.length === 0) return
  const told = ids.map(id => ({ type, id, haveGetQua: state(player).claimed[type][id] }))
  for (const entries of inParts(told)) player.send(M.HandBookItemMessage, { entries })
  tellScore(player, HEROES)
}

/** Claims marks of the track. The last mark is only its end and gives nothing. */
function claimMarks(player: Player, type: number, all: boolean): void {
  const books = state(player)
  const marks = configHub.handBookTemplateList.getList(HEROES) ?? []
  const reached = marks.slice(books.index, -1).filter(mark => mark.point <= books.score)
  const paid = all ? reached : reached.slice(0, 1)
  if (paid.length === 0) refuse(Reason.nothingToClaim)
  books.index += paid.length
  player.send(M.HandBookAwardMessage, { type, index: books.index })
  giveAwards(
    player,
    paid.flatMap(mark => mark.awardList),
  )
}

/** The books of all heroes and artifacts that a player has ever owned. */
export const handBook: Feature = {
  login: {
    gear(player) {
      // First: the entries redraw the bar of an open book, which the score alone can only fill.
      tellScore(player, HEROES)
      for (const book of BOOKS) {
        rise(player, book)
        tellEntries(player, book, Object.keys(state(player).highest[book]).map(Number))
      }
    },
  },
  requests: [
    on(M.HandBookScoreRequest, (player, { type }) => {
      if (BOOKS.includes(type)) tellScore(player, type)
      if (type === ARTIFACTS) tellArtifacts(player)
    }),
    on(M.HandBookItemRequest, (player, { type, id }) => {
      if (claim(player, type, id)) tellClaimed(player, type, [id])
    }),
    on(M.HandBookAllRequest, (player, { type }) => {
      const ids = Object.keys(state(player).highest[type] ?? {}).map(Number)
      const claimed = ids.filter(id => {
        const isClaimed = claim(player, type, id)
        while (isClaimed && claim(player, type, id));
        return isClaimed
      })
      tellClaimed(player, type, claimed)
    }),
    on(M.HandBookAwardRequest, (player, { type, all }) => claimMarks(player, type, all === 1)),
  ],
  tick: noteEntries,
}
