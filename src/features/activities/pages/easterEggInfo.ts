import { EventDispatcherBase } from '#core/eventDispatcherBase'

/** An activity that no server runs yet, so all functions return constants. */
export class EasterEggInfo extends EventDispatcherBase {
  readonly state = 2
  readonly score = 500
  readonly round = 1
  readonly leftTime = 1000
  readonly awards = '1010201|1010202|1010203'

  clear(): void {}
}
