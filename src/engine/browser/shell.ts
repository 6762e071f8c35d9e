import type { Shell } from '../services'

/** What a native shell or a mini-game host puts beside the page. */
export interface Host {
  /** Native shell. On iOS its call takes one JSON text {c, d}, on Android code and text. */
  TLPlatform?: { readonly os: string; call(...args: (string | number)[]): unknown; sdkcallback?: (json: string) => void }
  /** Mini-game host: the SDK module. */
  globalsdk?: { call(code: number, text: string): unknown; clearFiles?(): void }
  /** The way back for JSON texts {code, data}, put there by the page: a native shell and a mini-game host know it by other names. */
  sdkcallback?: (json: string) => void
  SDKMain?: { calljs(code: number, text: string): string | null; jscall(json: string): void }
}

interface HostedShell extends Shell {
  readonly isShell: boolean
  readonly isMiniGame: boolean
}

type Sdk = (code: number, data: string | number) => unknown

/** Calls whose data stays out of the console: the upload address of the log, and the payment order. */
const CONFIDENTIAL = [506, 2002]

/** The bridge to the shell that hosts the page. In a plain browser every call answers nothing. */
export function hostShell(host: Host): HostedShell {
  let receiver: (json: string) => void = () => {}
  host.sdkcallback = json => receiver(json)
  let sdk: Sdk | undefined
  const call = (code: number, data: string | number) => {
    // A host may bring its SDK after the page has started.
    if (!sdk) {
      sdk = miniGameSdk(host) ?? nativeSdk(host)
      // Some shells know the way back by their own class. Others let nobody change it.
      if (sdk && host.TLPlatform) Reflect.set(host.TLPlatform, 'sdkcallback', host.sdkcallback)
    }
    try {
      const answer = sdk?.(code, data || '')
      return answer === null || answer === undefined ? null : String(answer)
    } catch (error) {
      // An old host may not know the code. Its error may quote the data.
      console.warn('the host fails at', code, CONFIDENTIAL.includes(code) ? '' : error)
      return null
    }
  }
  host.SDKMain = { calljs: call, jscall: host.sdkcallback }
  return {
    get isShell() {
      return !host.globalsdk && nativeSdk(host) !== undefined
    },
    get isMiniGame() {
      return !!host.globalsdk
    },
    call,
    onCallback(to) {
      receiver = to
    },
  }
}

const miniGameSdk = ({ globalsdk }: Host): Sdk | undefined => globalsdk && ((code, data) => globalsdk.call(code, String(data)))

function nativeSdk({ TLPlatform: native }: Host): Sdk | undefined {
  if (native?.os !== 'ios' && native?.os !== 'android') return undefined
  return (code, data) => {
    console.log(native.os, code, CONFIDENTIAL.includes(code) ? '' : data)
    return native.os === 'ios' ? native.call(JSON.stringify({ c: code, d: data })) : native.call(code, String(data))
  }
}
