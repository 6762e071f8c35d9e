import { reportError } from '#core/errorHook'
import { bootLog } from '#core/log'
import { platform } from '#core/platform'
import { SdkCode } from './sdkCode.table'
import { withoutSdk } from './withoutSdk'

/** All calls to the platform's SDK and all callbacks from it pass through here. */
export class SDKManager {
  /** True without an SDK. Calls go out only when this is false, so none does before the start has found out. */
  static isTest?: boolean
  static callBack: ((text: string) => void) | null = null
  static callBackTarget: object | null = null

  static calljsFunction(code: number, data?: string | number): string | null {
    if (SDKManager.isTest === false) return platform.shell.call(code, data || '')
    console.log('测试环境下默认返回  code:', code)
    withoutSdk[code]?.(String(data ?? ''))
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

/** The parser's own error quotes the text, which may be a credential, and errors are logged and uploaded. */
function parseCallback(text: string): { code?: unknown } | null {
  try {
    return JSON.parse(text)
  } catch {
    throw new Error('an SDK callback is no valid JSON')
  }
}

/** The data of a log-in is a credential: no log may hold it. */
function withoutLogin(text: string): string {
  const { code } = parseCallback(text) ?? {}
  return Number(code) === SdkCode.SDK_SHOWLOGIN ? JSON.stringify({ code }) : text
}
