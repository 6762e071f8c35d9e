/** The texts that only this feature shows. */
export const PaymentsText = {
  // ads
  adPausesFor: 10000439, // 广告冷却中，请在{0}后再来
  noAdsToday: 10000452, // 今日观看次数已用完

  // pack
  plainPrice: 10000803, // {0}

  // recharge
  buyAgainLater: 10000655, // 同一商品请在{0}秒后再次购买
  payWithVouchersQuestion: 10001318, // 你持有{0}张代币券，是否使用{1}张代币券支付？
}
