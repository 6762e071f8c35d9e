import { box, growingTip, tipHeader, tipHeading, tipLines, view } from '#view'

/** The tip grows with the number of properties and suit lines. */
export default view('equipTips',
  growingTip(570, 'bg',
    tipHeader(),
    box('propLayer', 570, 42,
      tipHeading('基础属性')),
    tipLines('propLabel'),
    box('suitLayer', 570, 42,
      tipHeading('')),
    tipLines('suitLabel')))
