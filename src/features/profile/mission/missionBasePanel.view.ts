import { holder, page, tabs, view } from '#view'

export default view('missionBasePanel',
  page('每日任务', { tabs: true },
    holder('btnList', 664, 72, tabs(['每日任务', '成就任务'])).at(28, 120)))
