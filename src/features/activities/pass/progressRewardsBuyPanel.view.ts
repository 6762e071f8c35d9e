import { passOffer, view } from '#view'

export default view('progressRewardsBuyPanel', passOffer())
