import type { Screen } from './screen'

/** Told what was asked of a part; what it answers is the call's result. */
export type ScreenCall = (part: string, operation: string, args: unknown[]) => unknown

/** The parts of a client without a screen: every operation exists and does nothing. */
export function silentScreen(onCall: ScreenCall = () => undefined): Screen {
  const part = (name: string) =>
    new Proxy(
      {},
      {
        get:
          (_, operation) =>
          (...args: unknown[]) =>
            onCall(name, String(operation), args),
      },
    )
  return new Proxy({}, { get: (_, name) => part(String(name)) }) as Screen
}
