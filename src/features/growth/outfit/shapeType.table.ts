/** Kinds of looks. The leader, the mount and the wing also wear equipment. */
export const ShapeType = {
  head:      1,
  headKuang: 2, // frame of the head
  shape:     3, // outfit
  wing:      4,
  bullet:    5,
  mount:     6,
  leader:    7,
  jingling:  8, // elf
} as const
