/** The clients that have ended in this worker and that may still be in memory; the setup files are run anew for each test file. */
export const ended: { test: string; hub: WeakRef<object> }[] = []
