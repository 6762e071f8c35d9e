/*
 * Tests the wire format of the club skill messages, the conditions for raising a skill together
 * with the red dot, and the reset prices. Messages go in through the test hubs, so the path from
 * receipt to stored levels is covered too.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { ConditionType } from '#config/defines/conditionType.table'
import { ConditionTemplateInfo } from '#config/defines/defineTable'
import { RedDot } from '#config/redDots/redDotId.table'
import { dataHub, managerHub } from '#hubs'
import { rows, testHubs } from '#testing/testHubs'
import { expectBytes } from '#testing/wireBytes'
import { GuildSkillTemplateInfo } from '../guildSkillTemplateList'
import { canRaise, lockOf, resetPrice } from './clubSkillRules'
import { ClubCoinMessage, ClubSkillResetMessage, ClubSkillsMessage } from './messages'

/** A skill with one level. */
const skill = (groupId: number, count: number, preIds = '') => [
  { id: groupId * 10, career: 1, groupId, level: 0, preIds },
  { id: groupId * 10 + 1, career: 1, groupId, level: 1, count },
]

let hubs: ReturnType<typeof testHubs>
/**
 * Sets the level as the server would, without taking any coins.
 */
const learn = (groupId: number) => hubs.receive(ClubSkillsMessage, { skills: [{ groupId, level: 1 }] })

beforeEach(() => {
  // Prerequisites are row ids: 11 and 21 are level 1 of groups 1 and 2, so skill 3 needs both.
  hubs = testHubs({
    conditionTemplateList: rows(ConditionTemplateInfo, { id: ConditionType.Club_Skill_Reset, value: '1|1,5,50|6,99,100' }),
    guildSkillTemplateList: rows(GuildSkillTemplateInfo, ...skill(1, 10), ...skill(2, 30), ...skill(3, 5, '11|21')),
  })
})

test('the messages of the club skills have the expected bytes', () => {
  // Numbers go low byte first: 258 is 0x0102 and becomes 02 01. The leading 01 is the count of
  // entries.
  expectBytes(ClubSkillsMessage, { skills: [{ groupId: 258, level: 3 }] }, '01 0201 0300')
  expectBytes(ClubSkillResetMessage, { groupIds: [7, 8] }, '02 0700 0800')
})

test('a skill rises with enough coin, below its maximum, once all its prerequisites are met', () => {
  const hasClub = vi.spyOn(dataHub.clubInfo, 'hasClub').mockReturnValue(true)
  const state = () => [...[1, 2, 3].map(canRaise), managerHub.redDotManager.getPopCountById(RedDot.clubSKill)]
  hubs.receive(ClubCoinMessage, { count: 9 })
  expect(state()).toEqual([false, false, false, 0])
  // Exactly the cost of skill 1 is enough; 9 was one short.
  hubs.receive(ClubCoinMessage, { count: 10 })
  expect(state()).toEqual([true, false, false, 1])
  learn(1)
  expect([state(), lockOf(3)?.groupId]).toEqual([[false, false, false, 0], 2])
  // With both prerequisites met, the 10 coins cover the 5 for skill 3. Skills 1 and 2 are at their
  // maximum.
  learn(2)
  expect(state()).toEqual([false, false, true, 1])
  // Losing skill 2 locks skill 3 again, and 10 coins do not pay the 30 for skill 2. Skill 1 was
  // not in the message and keeps its level.
  hubs.receive(ClubSkillResetMessage, { groupIds: [2] })
  expect([state(), dataHub.clubSkillInfo.getLv(1)]).toEqual([[false, false, false, 0], 1])
  // Without a club the dot would lead to the list of clubs.
  hasClub.mockReturnValue(false)
  learn(2)
  expect(state()).toEqual([false, false, true, 0])
})

test('the price of a reset follows the count of those made', () => {
  // The counts lie on both sides of each step: 1 is the last free one, 6 the last at 50, and 101
  // is beyond the priced range.
  expect([0, 1, 2, 6, 7, 101].map(resetPrice)).toEqual(['free', 'free', 50, 50, 100, null])
})
