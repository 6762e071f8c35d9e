import type { Shell } from '../services'

/** What a native shell or a mini-game host puts beside the page. */
export interface Host {
  /** Native shell. On iOS its call takes one JSON text {c, d}, on Android code and text. */
  TLPlatform?: { readonly os: 'ios' | 'android'; call(...args: (string | number)[]): unknown }
  /** Mini-game host: the SDK module. */
  globalsdk?: { call(code: number, text: string): unknown; clearFiles?(): void }
  /** The way back for JSON texts {code, data}, put there by the page: a native shell and a mini-game host know it by other names. */
  sdkcallback?: (json: string) => void
  SDKMain?: { calljs(code: number, text: string): string | null; jscall(json: string): void }
}

export interface HostedShell extends Shell {
  readonly isShell: boolean
  readonly isMiniGame: boolean
}

/** The bridge to whatever hosts the page; in a plain browser every call answers nothing. */
export function hostShell(host: Host): HostedShell {
  let receiver: (json: string) => void = () => {}
  host.sdkcallback = json => receiver(json)
  const { TLPlatform: native, globalsdk } = host
  const ask = (code: number, text: string): unknown => {
    if (native?.os === 'ios') return native.call(JSON.stringify({ c: code, d: text }))
    return native ? native.call(code, text) : globalsdk?.call(code, text)
  }
  const call = (code: number, text: string) => {
    const answer = ask(code, text)
    return answer === null || answer === undefined ? null : String(answer)
  }
  host.SDKMain = { calljs: call, jscall: host.sdkcallback }
  return {
    isShell: !!native,
    isMiniGame: !native && !!globalsdk,
    call,
    onCallback(to) {
      receiver = to
    },
  }
}
