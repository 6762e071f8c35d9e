import { reportError } from '#core/errorHook'
import { bootLog } from '#core/log'
import { platform } from '#core/platform'
import { SdkCode } from './sdkCode.table'

/** The gate that every call to the platform's SDK and every callback from it passes. */
export class SDKManager {
  /** Nothing answers here: no call leaves. Until the start has found out, none does either. */
  static isTest?: boolean
  static callBack: ((text: string) => void) | null = null
  static callBackTarget: object | null = null

  static calljsFunction(code: number, data?: string | number): string | null {
    if (SDKManager.isTest === false) return platform.shell.call(code, String(data || ''))
    console.log('测试环境下默认返回  code:', code)
    return null
  }

  static jscallFunction(text: string): void {
    try {
      bootLog('SDKCallback:', withoutLogin(text))
      if (SDKManager.callBackTarget) SDKManager.callBack?.call(SDKManager.callBackTarget, text)
    } catch (error) {
      reportError(error)
    }
  }
}

/** The data of a log-in is a credential: no log may hold it. */
function withoutLogin(text: string): string {
  const { code } = JSON.parse(text) ?? {}
  return Number(code) === SdkCode.SDK_SHOWLOGIN ? JSON.stringify({ code }) : text
}
