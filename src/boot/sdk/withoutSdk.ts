import { platform } from '#core/platform'
import { managerHub } from '#hubs'
import { SdkCode } from './sdkCode.table'

const tell = (text: string) => managerHub.tipsManager.showFloatTip(text)
const restart = () => platform.device.restart()

/** What a tap does in a plain browser, which has no SDK: no button may seem dead there. */
export const withoutSdk: Readonly<Record<number, (data: string) => void>> = {
  // A page cannot close itself.
  [SdkCode.EXITGAME]: restart,
  [SdkCode.REBOOT]: restart,
  [SdkCode.SHOWBROWSER]: url => platform.device.openPage(url),
  [SdkCode.SDK_WENJUNXIAN]: order => platform.device.openPage(JSON.parse(order).path),
  [SdkCode.SDK_SHOWPAY]: order => {
    if (platform.payOrder) platform.payOrder(order, () => tell('充值尚未到账，请稍候'))
    else tell('请在手机客户端中充值')
  },
  [SdkCode.ZF_GETFRIEND]: () => tell('请在手机客户端中邀请好友'),
  [SdkCode.WX_KEFU]: () => tell('请在手机客户端中联系客服'),
}
