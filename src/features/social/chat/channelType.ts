import { text } from '#core/text/yuyanbaoManager'
import { configHub } from '#hubs'
import { SocialText } from '../socialText.table'

const NAMES = [SocialText.systemChannel, SocialText.worldChannel, SocialText.clubChannel]

/** Channels of the chat, and kinds of messages. */
export const ChannelType = {
  System: 0,
  World: 1,
  Club: 2,
  chatChannelList: [0, 1, 2],

  Common_msg: 1,
  Notice_Msg: 2,
  /** A club's invitation to join it. */
  Guild_Spread_Msg: 3,

  getChannelNameByType(channel: number): string | undefined {
    return NAMES[channel] ? text(NAMES[channel]) : undefined
  },

  /** Minimum number of milliseconds between two messages of a player. */
  getSendMsgCD: (channel: number): number => configHub.conditionTemplateList.getChatIntervalByType(channel) ?? 0,
}
