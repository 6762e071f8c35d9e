import { expect, test } from 'vitest'
import { ByteBuffer } from '#core/binary/byteBuffer'
import type { Message } from '#core/binary/layout'
import { BossInfoMessage } from '#features/expeditions/boss/messages'
import { ValorBattleTimeMessage } from '#features/ladders/valor/messages'
import { GateOutlinePassMessage, GateSkipMessage } from '#net/messages'
import { OnHookAwardsMessage, OnHookFriendHelpMessage } from './onHook/messages'

const awards = [{ itemId: 258, count: 7 }]
const AWARD = '02010000 07000000'

// Written by hand: client and server share the layouts, so they would agree on a wrong one.
test.each<[Message<unknown>, string, object]>([
  [OnHookAwardsMessage, `0100 ${AWARD}`, { awards }],
  [GateOutlinePassMessage, `2c01 100e0000 01 ${AWARD}`, { gateId: 300, seconds: 3600, awards }],
  [GateSkipMessage, `05000000 0a000000 01 ${AWARD}`, { gateBefore: 5, gateAfter: 10, awards }],
  [
    OnHookFriendHelpMessage,
    '01 0100000001000000 02000000 03000000 01 04000000 01004b 06',
    { friends: [{ userId: 2 ** 32 + 1, serverId: 2, headId: 3, sex: 1, headKuang: 4, nick: 'K', order: 6 }] },
  ],
  [
    BossInfoMessage,
    '02 0300 04000000 0500 0600000000000000 010053',
    { kind: 2, bossid: 3, endTime: 4, selfRank: 5, hurt: 6, serverName: 'S' },
  ],
  [ValorBattleTimeMessage, '01000000 02000000 03 04000000', { dayEndTime: 1, seasonEndTime: 2, status: 3, battleTime: 4 }],
])('message %# is read from its bytes', (message, hex, value) => {
  const bytes = Uint8Array.from(hex.match(/\w\w/g)!, pair => Number.parseInt(pair, 16))
  expect(message.read(new ByteBuffer(bytes))).toEqual(value)
})
