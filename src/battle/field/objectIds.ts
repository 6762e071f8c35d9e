// Fighters are counted from 1. These ids are fixed.
export const ELF_MY_ID = 1001
export const ELF_ENEMY_ID = 1002
export const LeaderObjId = 9999
export const FIRST_AOE_ID = 20000
