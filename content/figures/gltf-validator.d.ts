declare module 'gltf-validator' {
  interface Message {
    code: string
    message: string
    /** 0 = error. */
    severity: number
    pointer?: string
  }
  export function validateBytes(file: Uint8Array): Promise<{ issues: { messages: Message[] } }>
}
