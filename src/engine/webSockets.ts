import type { Socket, SocketListener, Sockets } from './services'

/** What the sockets of the browser and those of Node have in common. */
interface WebSocketLike {
  binaryType: string
  readonly readyState: number
  onopen: ((event: never) => void) | null
  onmessage: ((event: never) => void) | null
  onclose: ((event: never) => void) | null
  onerror: ((event: never) => void) | null
  send(data: Uint8Array<ArrayBuffer>): void
  close(): void
}

const OPEN = 1

export class WebSockets implements Sockets {
  readonly #make: (url: string) => WebSocketLike
  readonly #report: (error: unknown) => void

  constructor(make: (url: string) => WebSocketLike, report: (error: unknown) => void) {
    this.#make = make
    this.#report = report
  }

  connect(url: string, listener: SocketListener): Socket {
    const socket = this.#make(url)
    let heard: SocketListener | null = listener
    let opened = false
    const tell = (call: (to: SocketListener) => void) => {
      try {
        if (heard) call(heard)
      } catch (error) {
        this.#report(error)
      }
    }
    socket.binaryType = 'arraybuffer'
    socket.onopen = () => {
      opened = true
      tell(to => to.open())
    }
    socket.onmessage = (event: { data: unknown }) => {
      const { data } = event
      if (data instanceof ArrayBuffer) tell(to => to.message(new Uint8Array(data)))
    }
    // Nothing to do: an error is always followed by a close, which alone says what it meant.
    socket.onerror = () => {}
    socket.onclose = () => {
      tell(to => (opened ? to.close() : to.error()))
      heard = null
    }
    return {
      send(data) {
        if (socket.readyState === OPEN) socket.send(data as Uint8Array<ArrayBuffer>)
      },
      close: () => socket.close(),
      detach() {
        heard = null
      },
    }
  }
}
