import { ConditionType } from '#config/defines/conditionType.table'
import { ItemId, PayType } from '#config/items/itemId.table'
import { setFields } from '#core/record'
import { configHub } from '#hubs'
import {
  CreateRoleGiftMessage,
  CreateRoleGiftRequest,
  RedemptionCodeMessage,
  RedemptionCodeRequest,
  RenameMessage,
  RenameRequest,
  RenameTimesMessage,
  RenameTimesRequest,
} from '#net/messages'
import { type Feature, on, playerState } from '../../game/feature'
import type { Player } from '../../game/player'
import { Reason, refuse } from '../../game/refusal'
import { type Amount, fitOutfits, give, giveAwards, pay } from '../gear/bag'
import { isName, isTaken } from '../social/names'
import { neighboursOf } from '../social/neighbours'
import { profile } from './player'

const [DONE, UNKNOWN, USED, EXPIRED, SAME_GIFT] = [0, 1, 2, 3, 4]

const WELCOME_GIFT: readonly Amount[] = [
  { itemId: ItemId.MONEY_ITEMID_GOLD, count: 888 },
  { itemId: ItemId.WISH_BOX_CARD, count: 5 },
]

/** The awards of gift codes; a code with an empty list has expired. Each player can use a code once. */
const codes: Readonly<Record<string, readonly Amount[]>> = {
  CHENXI: WELCOME_GIFT,
  CHENXI2: WELCOME_GIFT,
  SPRING: [],
}

const state = playerState('ownProfile', () => ({ hasRenamed: false, codes: [] as string[] }))

const tellRename = (player: Player) => player.send(RenameTimesMessage, { state: Number(state(player).hasRenamed) })

function redeem(player: Player, code: string): number {
  const awards = Object.hasOwn(codes, code) ? codes[code] : null
  if (!awards) return UNKNOWN
  if (awards.length === 0) return EXPIRED
  const { codes: used } = state(player)
  if (used.includes(code)) return USED
  if (used.some(usedCode => codes[usedCode] === awards)) return SAME_GIFT
  used.push(code)
  give(player, awards, 0)
  return DONE
}

/** Requests about the player's own role: name, gift codes, and the gift for new characters. */
export const ownProfile: Feature = {
  login: { social: tellRename },
  requests: [
    on(RenameTimesRequest, tellRename),
    on(RenameRequest, (player, { sex, name }) => {
      const self = profile(player)
      const { conditionTemplateList } = configHub
      const others = [...player.server.players.filter(other => other !== player).map(profile), ...neighboursOf(player)]
      const taken = others.map(({ nick }) => nick)
      // Given names may be long, and the same on several servers.
      const isAllowed =
        name === self.nick || (isName(name) && !isTaken(name, taken) && name.length <= conditionTemplateList.getRenameMaxChars())
      // A double tap sends the same name twice. The second request must not cost anything.
      const isChange = name !== self.nick || sex !== self.sex
      const isRight = isAllowed && isChange && (sex === 1 || sex === 2)
      const cost = state(player).hasRenamed ? conditionTemplateList.getRenameCost() : 0
      if (!isRight || !pay(player, PayType.Gold, cost)) {
        player.send(RenameMessage, { result: 0, name: self.nick, sex: self.sex })
        return
      }
      setFields(self, { nick: name, sex })
      state(player).hasRenamed = true
      player.send(RenameMessage, { result: 1, name, sex })
      fitOutfits(player)
      tellRename(player)
    }),
    on(RedemptionCodeRequest, (player, { code }) =>
      player.send(RedemptionCodeMessage, { state: redeem(player, code.trim().toUpperCase()) }),
    ),
    on(CreateRoleGiftRequest, player => {
      const self = profile(player)
      if (self.createGift !== 0) refuse(Reason.nothingToClaim)
      self.createGift = 1
      const awards = configHub.conditionTemplateList.getValueStr(ConditionType.Create_Role_Giftt)
      giveAwards(player, configHub.awardTemplateList.getPropsByStr(awards, '|'))
      player.send(CreateRoleGiftMessage, { state: self.createGift })
    }),
  ],
}
