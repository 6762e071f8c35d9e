interface Pooled {
  __isInPoolList: boolean
  reset(): void
}

/** Scene objects between their uses; the first returned is the first taken. */
export class ObjectPool<T extends Pooled> {
  private readonly resting: T[] = []

  constructor(private readonly create: () => T) {}

  get size(): number {
    return this.resting.length
  }

  getFromPool(): T {
    const object = this.resting.shift() ?? this.create()
    object.__isInPoolList = false
    return object
  }

  putInPool(object: T): void {
    if (object.__isInPoolList) return
    object.__isInPoolList = true
    this.resting.push(object)
    object.reset()
  }
}
