/** Settings of the device, by id. */
export const SettingType = {
  SaveKey_Setting: 'Setting',
  Type_PlayBgm: 1,
  Type_PlaySound: 2,
  Type_PlayVibrate: 3,
  Type_PlayEffect: 4,
  /** The chosen delay of the lock screen. */
  Type_Efficiency: 101,
  Type_BlindBoxCanAnimal: 1000,
  Type_WishBoxSkipAnim: 1001,
  Type_DouMaoSkipAnim: 1002,

  /** Default values; a setting that is not listed has the default 1. */
  getDefaultSetting: (): ReadonlyMap<number, number> => defaults,
}

const defaults: ReadonlyMap<number, number> = new Map([
  [SettingType.Type_Efficiency, 2],
  [SettingType.Type_WishBoxSkipAnim, 0],
  [SettingType.Type_DouMaoSkipAnim, 0],
])
