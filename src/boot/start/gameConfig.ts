import { platform } from '#core/platform'

/** The identity of the build and the servers that the version check named. */
export class GameConfig {
  checkVerUrl = ''
  sdkId = 0
  packageVersion: number | string = 0
  agentId = 0
  /** Store-review mode: paid entries stay hidden on iOS. */
  isShenhe = false
  gcId: number | string = 0
  useShader2 = false
  /** Base address of all resources. */
  resourenPath = ''
  osModel = ''
  configUrl = ''
  adminUrl = ''

  getCheckUrl(): string {
    const type = this.isIos() ? 1 : 2
    const unseen = Math.floor(platform.random() * 100000000)
    return `${this.checkVerUrl}?sh_ver=${this.packageVersion}&sdkid=${this.sdkId}&type=${type}&${unseen}`
  }

  getCdnUrl(): string {
    return this.resourenPath
  }

  /** No native log-in, a local account name, and text checks that always pass. */
  isNoSdkOrTestSdk(): boolean {
    return this.sdkId < 100 || this.sdkId === 99999999 || this.sdkId === 88888888
  }

  setAgentId(value: number): void {
    this.agentId = value
  }

  isIos(): boolean {
    return this.osModel.includes('ios')
  }

  isAndroid(): boolean {
    return this.osModel.includes('android')
  }
}
