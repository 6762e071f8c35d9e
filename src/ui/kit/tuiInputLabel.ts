import { type FieldsOf, setFields } from '#core/record'
import type { Align, Node2D, Overflow, TextInput } from '#engine'
import { TUINode } from './tuiNode'

/** A text that the player types. Every setting goes straight to the component. */
export class TUIInputLabel extends TUINode {
  declare component: TextInput | null

  override initPool(): void {
    this._sign = 'TUIInputLabel'
  }

  override setPrefab(node: Node2D): void {
    super.setPrefab(node)
    this.setBgSkin('')
    this.setString('')
  }

  private set<F extends object>(values: F & FieldsOf<TextInput, F>): void {
    if (this.component) setFields(this.component, values)
  }

  setString(text: string): void {
    this.set({ text })
  }

  getCurrentText(): string {
    return this.component!.text
  }

  /** Shown while the input is empty. */
  setPrompt(prompt: string, color?: string): void {
    this.set({ prompt })
    if (color && this.component) this.component.promptColor = color
  }

  setAutoLineBreak(): void {
    this.set({ wordWrap: true, multiline: true })
  }

  /** Characters and ranges that may be typed, such as "0-9". */
  setRestrict(restrict: string): void {
    this.set({ restrict })
  }

  setMaxChars(maxChars: number): void {
    this.set({ maxChars })
  }

  /** Top, right, bottom, left, as numbers or a text of them. */
  setPadding(margins: string | readonly number[]): void {
    const [top = 0, right = 0, bottom = 0, left = 0] = typeof margins === 'string' ? margins.split(',').map(Number) : margins
    this.set({ padding: [top, right, bottom, left] })
  }

  setBgSkin(skin: string): void {
    if (this.component) this.component.bgSkin = skin
  }

  setEditable(editable: boolean): void {
    this.set({ editable })
  }

  setMultiline(multiline: boolean): void {
    this.set({ multiline })
  }

  setColor(color: string): void {
    if (this.component) this.component.color = color
  }

  setLeading(pixels: number): void {
    if (this.component) this.component.label.leading = pixels
  }

  /** Unlike for a label, the width comes first. */
  setOutLine(width: number, color: string): void {
    if (!this.component) return
    this.component.label.stroke = width
    this.component.label.strokeColor = color
  }

  setFontStyle(font: string): void {
    if (this.component) this.component.label.font = font
  }

  setFontSize(size: number): void {
    if (this.component) this.component.label.fontSize = size
  }

  setAlign(horizontal: Align): void {
    this.set({ align: horizontal })
  }

  setWordWrap(wordWrap: boolean): void {
    this.set({ wordWrap })
  }

  setOverflow(mode: Overflow): void {
    if (this.component) this.component.label.overflow = mode
  }
}
