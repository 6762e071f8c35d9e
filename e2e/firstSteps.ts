import { expect } from '@playwright/test'
import { PanelId } from '#config/panels/panelId.table'
import { gold } from './game'
import type { Servers } from './servers'
import { type PlayedPage, shown, takeAwards, tap, tapUntil, until, write } from './touch'

// The first steps of a player, by taps. For a new player, only the guide, gates and hours of waiting are skipped.

/** A panel of the main screen counts as open while it is in front. */
export const isOpen = (panelId: number) => {
  const { uiManager } = game.managerHub
  return uiManager.hasShowPanel(panelId) || uiManager.getCurMainView()?.getPanelId() === panelId
}

const isUnfolded = async () => !!(await loadNodePaths()).findNode('iconGroup2/icon204')?.isShownIn(game.dataHub.scene2d!)

export class Player {
  constructor(
    private readonly page: PlayedPage,
    private readonly servers: Servers,
    private readonly name: string,
  ) {}

  command(name: string, args: object): Promise<unknown> {
    return this.servers.command(name, this.name, args)
  }

  /** Types the name and gets as far as the chosen server. */
  async logIn(): Promise<void> {
    const { page } = this
    await write(page, 'startLoginPanel:down/loginLayer/accountInput', this.name)
    await tap(page, 'startLoginPanel:down/loginLayer/loginBtn')
    await until(page, 'the server list', () => game.dataHub.startInfo.getCurServerInfo())
    await tap(page, 'startLoginPanel:down/checkBg')
  }

  async enter(): Promise<void> {
    const { page } = this
    await tap(page, 'startLoginPanel:down/chooseSever/enterBtn')
    await until(page, 'the main screen', () => game.managerHub.uiManager.getCurMainView())
    await until(page, 'the right account', name => game.dataHub.startInfo.userName === name, this.name)
  }

  /** Into the game as a new player, whose team wins its first gate by itself. */
  async begin(): Promise<void> {
    const { page } = this
    await this.enter()
    await until(page, 'the guide', () => game.managerHub.newlyGuideManager.getGuideTemp())
    await this.command('guide', { passed: true })
    await tapUntil(page, 'layer3/newlyGuideView/skip', () => !game.managerHub.newlyGuideManager.getGuideTemp())
    await until(page, 'the first gate to be won', () => game.dataHub.selfPlayerInfo.currentGateId > 0)
  }

  async reach(gate: number): Promise<void> {
    await this.command('gate', { gate })
    await until(this.page, `gate ${gate}`, gate => game.dataHub.selfPlayerInfo.currentGateId >= gate, gate)
  }

  /** Buys the first thing in the shop for diamonds. */
  async buy(): Promise<void> {
    const { page } = this
    await tapUntil(page, 'iconGroup0/icon101', isOpen, PanelId.normalShopPanel)
    const before = await page.evaluate(gold)
    await tapUntil(page, 'normalShopPanel:itemList/#0/bg', isOpen, PanelId.buyPanel)
    await tapUntil(page, 'buyBtn', isOpen, PanelId.getItemPanel)
    await takeAwards(page)
    expect(await page.evaluate(gold)).toBeLessThan(before)
    await tap(page, 'shopBaseanel:topLayer/closeBtn')
  }

  /**
   * Buys a pack that has a price in money and takes what is in it. No shell hosts the page, so the stand-in of its shop
   * completes the order.
   */
  async pay(): Promise<void> {
    const { page } = this
    await tapUntil(page, 'iconGroup2/ZDJMTBYDshensuo', isUnfolded)
    await this.pressOffer(() => game.dataHub.chaozhiGiftInfo.firstRechargeBuyState !== 0)
    await this.pressOffer(isOpen, PanelId.getItemPanel)
  }

  /** Buys diamonds for money. A gift that waits among the VIP levels has its tab come first. */
  async topUp(): Promise<void> {
    const { page } = this
    const before = await page.evaluate(gold)
    await tapUntil(page, 'mainMenu:top/gold', isOpen, PanelId.vipPrivilegePanel)
    await tap(page, 'goldShopBasePanel:tabBar/tabBtn/#1')
    await tapUntil(page, 'goldShopPanel:itemList/#0', isOpen, PanelId.getItemPanel)
    await takeAwards(page)
    expect(await page.evaluate(gold)).toBeGreaterThan(before)
    await tap(page, 'goldShopBasePanel:tabBar/closeBtn')
  }

  /** Presses the offer's button until something is so. On a busy machine a late tap may close the offer: a player opens it again. */
  private async pressOffer<A = void>(ask: (arg: A) => unknown, arg?: A): Promise<void> {
    const { page } = this
    await expect(async () => {
      if (await page.evaluate(ask as never, arg)) return
      await tapUntil(page, 'iconGroup2/icon204', isOpen, PanelId.firstRechargePanel)
      await tap(page, 'firstRechargePanel:btn')
      await page.waitForFunction(ask as never, arg, { timeout: 20_000 })
    }).toPass({ timeout: 600_000 })
  }

  /** Wins a floor of the maze, which the server fights and the client replays. */
  async watchReplay(): Promise<void> {
    const { page } = this
    await this.command('nextFight', { win: true })
    await tapUntil(page, 'mainMenu:down/icon6', isOpen, PanelId.copyMainPanel)
    await tapUntil(page, 'copyMainPanel:itemListView/~地下迷宫', isOpen, PanelId.advancePrisonMainPanel)
    await tapUntil(page, 'advancePrisonMainPanel:bottomLayer/tiaozhan/battleBtn', isOpen, PanelId.advancePrisonInfoPanel)
    await tapUntil(page, 'advancePrisonInfoPanel:battleBtn', () => game.dataHub.videoList.isPlayingVideo)
    await until(page, 'the replay to run', () => {
      const replay = game.managerHub.moduleControllers.battleSceneController
      return game.dataHub.videoList.isPlayingVideo && replay && replay.sceneInfo.battleTimeSec > 1000
    })
    // On a busy machine the replay may be over before the tap, which would then hit the result.
    const won = shown(page, 'advancePrisonWinPanel')
    await tap(page, 'videoFightPanel:btnLayer/tiaoguo', () => !game.dataHub.videoList.isPlayingVideo)
    await won
  }
}
