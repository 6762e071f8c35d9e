/*
 * Checks which guide steps are offered after a won or a lost gate. The rows differ in active type,
 * group, opening day and review flag, and are set up anew before each test, so an expected list of
 * ids shows which filter let a step through or held it back.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { configHub, dataHub } from '#hubs'
import { rows, testHubs } from '#testing/testHubs'
import { GuideTemplateInfo } from './guideTemplateList'

const [NORMAL, FAILED, NEITHER] = [0, 1, 2]

/**
 * Row 12 stands before row 11 so that a result sorted by id would fail.
 */
const steps = [
  { id: 0, active_type: NORMAL, gate_id: 5 },
  { id: 12, active_type: NORMAL, gate_id: 5, merge_type: 1, openDay: 1 },
  { id: 11, active_type: NORMAL, gate_id: 5, merge_type: 2, isShenhe: true },
  { id: 13, active_type: NEITHER, gate_id: 5 },
  { id: 30, active_type: NORMAL, gate_id: 50, merge_type: 3, openDay: 3 },
  { id: 61, active_type: FAILED, gate_id: 5, isShenhe: true },
  { id: 62, active_type: FAILED, gate_id: 7 },
]

beforeEach(() => {
  testHubs({ guideTemplateList: rows(GuideTemplateInfo, ...steps) })
})

// On the default day 2, row 30 still waits for day 3, while the openDay 1 of row 12 holds nothing
// back.
test.each<[what: string, gate: number, state: { day?: number; passed?: number[]; inReview?: boolean }, ids: number[]]>([
  ['its own gate, in the order of the table', 5, {}, [12, 11]],
  ['no other gate', 6, {}, []],
  ['groups that were not passed', 5, { passed: [1] }, [11]],
  ['no store review', 5, { inReview: true }, [12]],
  ['any gate before, once its day has come', 5, { day: 3, passed: [1, 2] }, [30]],
  ['the last gate for late ones', 50, { day: 9 }, [30]],
  ['no gate after it', 51, { day: 9 }, []],
])('steps run after %s', (_what, gate, { day = 2, passed = [], inReview = false }, ids) => {
  dataHub.serverOpenDay = day
  configHub.gameConfig.isShenhe = inReview
  // The review flag hides steps only together with iOS.
  vi.spyOn(configHub.gameConfig, 'isIos').mockReturnValue(true)
  expect(configHub.guideTemplateList.getCurrentGuideList(gate, passed).map(({ id }) => id)).toEqual(ids)
})

test('lost gates have steps of their own, which no review hides and no id finds', () => {
  const { guideTemplateList: guide } = configHub
  configHub.gameConfig.isShenhe = true
  expect(guide.getCurrentFailList(5).map(({ id }) => id)).toEqual([61])
  expect([5, 7, 50].map(gate => guide.checkIsGateFail(gate))).toEqual([true, true, false])
  // Only rows of the normal type are found by id, and id 0 is refused.
  expect([0, 12, 13, 61].map(id => guide.getInfo(id)?.id)).toEqual([undefined, 12, undefined, undefined])
  expect([5, 7].map(gate => guide.checkHasGuideByGateId(gate)?.id)).toEqual([12, undefined])
})
