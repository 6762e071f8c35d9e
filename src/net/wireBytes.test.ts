/*
 * Pins the exact bytes of login, player, hero and item messages. `expectBytes` gets a layout, a
 * value and the bytes in hex, grouped by field for the reader. Numbers stand low byte first, and a
 * string is a two-byte length followed by its characters. Neighbouring fields hold different
 * values, so a swap shows.
 */
import { beforeEach, test } from 'vitest'
import { publishHubs } from '#hubs'
import { wholeItem } from '#state/itemLayout'
import { HeroInfoMessage } from '#state/messages'
import { expectBytes } from '#testing/wireBytes'
import { AccountLoginRequest, HeroBattleMessage, HeroBattleRequest, PlayerInfoMessage } from './messages'

beforeEach(() => publishHubs({ configHub: { itemtemplateList: { getTemp: () => null } } as never }))

const places = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10]
/**
 * Four bytes a place and no count in front, so both sides must agree on ten places.
 */
const PLACES = '01000000 02000000 03000000 04000000 05000000 06000000 07000000 08000000 09000000 0a000000'

// An empty string is still written, as a zero length. `agentId` takes two bytes, but `inviteUser`
// takes eight.
test('Account_Login', () =>
  expectBytes(
    AccountLoginRequest,
    {
      serverId: 1,
      time: 2,
      userName: 'a',
      sign: 'b',
      agentId: 3,
      isImei: 'c',
      orderMD5Type: 'd',
      deviceId: 'e',
      empty: '',
      deviceType: 'f',
      inviteUser: 4,
      inviteServer: 5,
    },
    '01000000 02000000 010061 010062 0300 010063 010064 010065 0000 010066 0400000000000000 05000000',
  ))

// `userId` needs more than 32 bits: 2 ** 32 + 5 is written as the low half 5, then the high half
// 1.
test('Player_Info', () =>
  expectBytes(
    PlayerInfoMessage,
    {
      serverOpenTime: 1,
      serverOpenDay: 2,
      createRoleDay: 3,
      createRoleTime: 4,
      userId: 2 ** 32 + 5,
      serverId: 6,
      nick: 'a',
      headId: 7,
      headKuang: 8,
      userSex: 9,
      userLevel: 10,
      userStage: 11,
      fight: 12,
      ipPlaceName: 'b',
      serverVersion: 13,
      shapeId: 14,
      wingId: 15,
      mountId: 16,
      bulletId: 17,
      serverName: 'c',
    },
    `01000000 0200 0300 04000000 0500000001000000 06000000 010061 07000000 08000000 09 0a000000 0b00
     0c00000000000000 010062 0d000000 0e00 0f00 1000 1100 010063`,
  ))

test('Hero_Battle, both ways', () => {
  expectBytes(
    HeroBattleRequest,
    { type: 201, places, kind: 2, firstHero: 3, secondHero: 4 },
    `c900 ${PLACES} 02 03000000 04000000`,
  )
  // The line-ups have a two-byte count, but `elves` has a count of one byte.
  expectBytes(HeroBattleMessage, { lineUps: [{ type: 202, places, elves: [7] }] }, `0100 ca00 ${PLACES} 01 07000000`)
})

// `heroes` and `gems` have one-byte counts, `starPatterns` and `propertys` two-byte counts,
// `equipLevels` and `rings` none. The width of a property's value depends on its id: 18 under id 4
// takes eight bytes, 19 under id 5 takes four.
test('Hero_Info', () =>
  expectBytes(
    HeroInfoMessage,
    {
      heroes: [
        {
          templateId: 1,
          skinId: 2,
          starCount: 3,
          stage: 4,
          level: 5,
          combat: 6,
          equipLevels: [7, 8, 9, 10],
          artifactId: 11,
          artifactLevel: 12,
          gems: [13],
          starPatterns: [{ place: 14, type: 15 }],
          rings: [16, 17],
          propertys: [
            { id: 4, value: 18 },
            { id: 5, value: 19 },
          ],
        },
      ],
      isNew: true,
    },
    `01 01000000 02000000 0300 0400 05000000 0600000000000000 0700 0800 0900 0a00 0b000000 0c 01 0d00000000000000
     0100 0e 0f00 1000000000000000 1100000000000000 0200 0400 1200000000000000 0500 13000000 01`,
  ))

// The argument of `wholeItem` selects the layout of `details`: `level` takes two bytes under 4,
// but one under 6.
test('items of equipment and artifacts', () => {
  expectBytes(
    wholeItem(4),
    { tempId: 1, details: { count: 2, level: 3, exp: 4, propertyStr: 'a' } },
    '01000000 02000000 0300 0400 010061',
  )
  expectBytes(wholeItem(6), { tempId: 1, details: { level: 2, equippedHeroId: 3, count: 4 } }, '01000000 02 03000000 04000000')
})
