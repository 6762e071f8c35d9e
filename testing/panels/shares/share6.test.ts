import { testShare } from './testShare'

testShare(6)
