/*
 * Lays out the frame of the club's pages, with a holder for tabs.
 */
import { holder, page, view } from '#view'

export default view('clubInfoBasePanel',
  page('公会详情', { title: 'label1', tabs: true, seam: 1100 },
    holder('btnList', 664, 72).at(28, 120),
  ).allow('covered', 'the open menu of the members takes all taps'))
