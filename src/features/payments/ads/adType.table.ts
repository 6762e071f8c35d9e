/** Kinds of rewarded ads. The server and the native app use the same numbers. */
export const AdType = {
  Type_Egg:            1,
  Type_WishBox:        2,
  Type_Copper:         3,
  Type_Hook:           4,
  Type_GourmetSupply:  5,
  Type_HookWatchAd:    6,
  Type_BlindBox:       7,
  Type_StarPattern:    8,
  Type_TianYuGift:     9,
  Type_ZhuangyuanGift: 10,
  Type_Mine_Knife:     11,
  Type_Mine_Bome:      12,
  Type_Mine_Car:       13,
} as const
