import { PanelId } from '#config/panels/panelId.table'

/** Ids of sounds, and the music of the panels that have their own. */
export class AudioType {
  readonly soundType = {
    button: 1001,
    heroStar: 1002,
    equipUpgrade: 1003,
    getItem: 1004,
    shopOpen: 1005,
    battleWin: 1006,
    battleFail: 1007,
    blindBox: 1008,
    wishBox: 1009,
    breakEgg: 1010,
    copper: 1011,
  }
  readonly panelBgmType = new Map<number, number>()
  /** Heard so often that the file stays loaded after playing. */
  readonly kept = new Set<number>()

  init(): void {
    const { button, equipUpgrade, getItem, battleWin, battleFail, blindBox, copper } = this.soundType
    for (const sound of [button, equipUpgrade, getItem, battleWin, battleFail, blindBox, copper]) this.kept.add(sound)
    const { fightPanel, heroMainPanel, equipMainPanel, blindBoxPanel, copyMainPanel, advancePrisonMainPanel } = PanelId
    for (const panel of [fightPanel, heroMainPanel, equipMainPanel, blindBoxPanel, copyMainPanel])
      this.panelBgmType.set(panel, 2001)
    this.panelBgmType.set(advancePrisonMainPanel, 2002)
  }
}
