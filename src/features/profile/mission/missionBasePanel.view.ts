/*
 * Frames the task window and reserves a strip for tabs.
 */
import { holder, page, view } from '#view'

export default view('missionBasePanel',
  page('每日任务', { tabs: true, seam: 1100 },
    holder('btnList', 664, 72).at(28, 120)))
