import { passOffer, view } from '#view'

export default view('peerlessBaoDianBuyPanel', passOffer())
