import { beforeEach, expect, test, vi } from 'vitest'
import { createNodeServices, type NodeServices } from '#engine/node/index'
import { publishHubs } from '#hubs'
import { usePlatform } from '../platform'
import { TickManager } from '../time/tickManager'
import { AudioManager } from './audioManager'
import { AudioType } from './audioType'

let services: NodeServices
let audio: AudioManager

beforeEach(() => {
  services = createNodeServices()
  usePlatform(services)
  const audioType = new AudioType()
  audioType.init()
  publishHubs({
    configHub: { audioType } as never,
    dataHub: { battleSpeed: [1, 1, 1], settingInfo: { getSetting: () => 1 } } as never,
  })
  publishHubs({ managerHub: { tickManager: new TickManager(), pathManager: { getAudioPaht: String } } as never })
  audio = new AudioManager()
})

test('music follows the last of panels that open together, and fades in', () => {
  audio.changePanelBgm(2001)
  services.step(1, 60)
  audio.changePanelBgm(2002)
  services.step(1, 60)
  expect(services.sound.music).toBeNull()
  services.step(1, 60)
  expect(services.sound.music).toBe('2002')
  services.step(1, 500)
  expect(services.sound.musicVolume).toBeCloseTo(0.15)
  services.step(1, 500)
  expect(services.sound.musicVolume).toBe(0.6)
})

test('music that is held back starts when it is let go', () => {
  audio.playBgm(1)
  audio.stopPlayMusic()
  audio.playBgm(2)
  expect(services.sound.music).toBeNull()
  audio.continuePlayMusic()
  expect(services.sound.music).toBe('2')
})

test('five sounds at once; ended ones leave, unless they are kept or of a battle', () => {
  const unload = vi.spyOn(services.sound, 'unload')
  for (const id of [1001, 1005, 1005, 9, 10, 9]) audio.playSound(id, undefined, id === 9)
  expect(services.sound.playing).toEqual(['1001', '1005', '1005', '9', '10'])
  services.step(1, 400)
  expect(unload.mock.calls.flat().sort()).toEqual(['10', '1005'])
  audio.clearAllBattleSound()
  expect(unload.mock.calls.flat().sort()).toEqual(['10', '1005', '9'])
  for (let i = 0; i < 5; i++) audio.playSound(20 + i)
  expect(services.sound.playing).toHaveLength(5)
})

test('battle sounds that are cut off make room for others', () => {
  for (let i = 0; i < 5; i++) audio.playSound(30 + i, undefined, true)
  audio.clearAllBattleSound()
  for (let i = 0; i < 5; i++) audio.playSound(20 + i)
  expect(services.sound.playing).toEqual(['20', '21', '22', '23', '24'])
})

test('a sound that is not of the battle is always heard: the oldest blow gives way', () => {
  for (let i = 0; i < 6; i++) audio.playSound(30 + i, undefined, true)
  for (const id of [1001, 1004]) audio.playSound(id)
  expect(services.sound.playing).toEqual(['32', '33', '34', '1001', '1004'])
  services.step(1, 400)
  for (let i = 0; i < 6; i++) audio.playSound(20 + i)
  expect(services.sound.playing).toEqual(['20', '21', '22', '23', '24'])
})

test('a sound that is refused neither cuts off another one of its file nor takes a place', () => {
  for (let calls = 0; calls < 4; calls++) {
    audio.playSound(1001)
    vi.spyOn(services.sound, 'playSound').mockReturnValueOnce(null as never)
    audio.playSound(1001)
    expect(services.sound.playing).toEqual(['1001'])
    services.step(1, 400)
  }
  for (let i = 0; i < 5; i++) audio.playSound(20 + i)
  expect(services.sound.playing).toHaveLength(5)
})

test('the switch silences what plays and lets nothing new begin', () => {
  audio.playSound(1)
  audio.setSoundVolume(0)
  audio.playSound(2)
  expect(services.sound.playing).toEqual([])
  audio.setSoundVolume(1)
  for (let i = 0; i < 5; i++) audio.playSound(20 + i)
  expect(services.sound.playing).toHaveLength(5)
})
