import type { Driver } from '../start/driver'

/** Base of the hubs: the start of the client is at hand for the members that a hub lists. */
export class Hub {
  constructor(protected readonly driver: Driver) {}
}
