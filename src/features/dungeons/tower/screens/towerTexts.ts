/** Why the next floor can't be fought. */
export const [AT_TOP, BOX_FIRST] = [10000046, 10000274]
