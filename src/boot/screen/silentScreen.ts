import type { Screen } from './screenParts'

type ScreenPart = Exclude<
  keyof Screen,
  'visible' | 'hasMainViews' | 'scene2d' | 'runScripts' | 'prepare' | 'adapt' | 'createLoading' | 'createScenes' | 'showRate'
>

/** Gets every call of a part. Its answer becomes the result of that call. */
export type ScreenCall = (part: ScreenPart, operation: string, args: unknown[]) => unknown

/** The parts of a client without a screen: every operation exists and does nothing. */
export function silentScreen(onCall: ScreenCall = () => undefined): Screen {
  const part = <K extends ScreenPart>(name: K) =>
    new Proxy(
      {},
      {
        get: (known, operation) =>
          Reflect.get(known, operation) ?? ((...args: unknown[]) => onCall(name, String(operation), args)),
      },
    ) as Screen[K]
  return {
    visible: false,
    hasMainViews: false,
    async runScripts() {},
    async prepare() {},
    adapt() {},
    createLoading: () => null,
    createScenes: () => null,
    showRate() {},
    scene2d: null,
    uiManager: part('uiManager'),
    tCreator: part('tCreator'),
    tipsManager: part('tipsManager'),
    fonclipManager: part('fonclipManager'),
    effectManager: part('effectManager'),
    newlyGuideManager: part('newlyGuideManager'),
  }
}
