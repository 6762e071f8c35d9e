/** One change of a fighter's hit points, with the kind of floating number (`NumType`) that shows it. */
export class BloodValue {
  constructor(
    readonly type: number,
    /** Below 0 for a loss, 0 for a miss or an immune hit. */
    readonly dhp: number,
  ) {}
}
