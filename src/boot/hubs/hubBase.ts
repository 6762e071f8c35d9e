import type { Driver } from '../start/driver'

/** Base of the hubs. It gives the members of a hub access to the start of the client. */
export class Hub {
  constructor(protected readonly driver: Driver) {}
}
