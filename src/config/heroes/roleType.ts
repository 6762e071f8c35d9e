/** Careers, capacities and link kinds of roles. */
export const RoleType = {
  // 0 is "all" in filters.
  CAREER_SHOW_TYPE0: 0,
  CAREER_SHOW_TYPE1: 1,
  CAREER_SHOW_TYPE2: 2,
  CAREER_SHOW_TYPE3: 3,
  CAREER_SHOW_TYPE4: 4,
  CAREER_SHOW_TYPE5: 5,
  CAREER_SHOW_TYPE6: 6,
  /** The order of filter icons. */
  CAREER_SHOW_LIST: [0, 5, 4, 3, 2, 1, 6],
  CAREER_SHOW_LIST2: [0, 2, 5, 4, 3, 1, 6],
  AGILE_TYPE: 1,
  STRENGTH_TYPE: 2,
  /** Deals magic damage, the others physical. */
  MAGIC_TYPE: 3,
  Capacity_SHOW_LIST: [0, 1, 2, 3],
  BE_LINK_TYPE: 0,
  LINK_TYPE: 1,
  /** Role of the object that stands for an elf in battle. */
  Elf_Scene_RoleId: 1102,
} as const
