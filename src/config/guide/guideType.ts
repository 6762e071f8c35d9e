import { GuideStep as S } from './guideStep.table'

/** Steps whose panel the guide does not open: the step before opens it, or it lies in one that is open. */
const opensByItself: readonly number[] = [
  S.DixiaMicheng_Gtn_Two,
  S.ShiluoMijing_Btn_Two,
  S.ShikongHuanyu_Btn_Two,
  S.Adventure_Role_Shape,
  S.Mount_Tab,
  S.Win_Tab,
]

export const GuideType = {
  ...S,

  /** Whether the guide itself opens the panel of a step. */
  getIsAutoShowPanel: (stepId: number): boolean => !opensByItself.includes(stepId),
}
