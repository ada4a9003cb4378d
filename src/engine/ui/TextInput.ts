import { EventType } from '../core/EventType.ts';
import type { FlowPiece } from '../text/flowText.ts';
import { textEditing } from '../text/textEditor.ts';
import { Label } from './Label.ts';

/**
 * One line of text that the player can change. Raises INPUT after every edit, CHANGE also after those by code, ENTER on
 * the enter key, FOCUS and BLUR. Listeners of INPUT may write another text: the caret stays where it was.
 */
export class TextInput extends Label {
  /** Several lines, in which the enter key begins a new one. */
  readonly multiline: boolean = false;
  /** The player can't write more characters; 0 for no limit. Code can. */
  maxChars = 0;
  editable = true;
  private _prompt = '';
  private _promptColor = '#c4c5c6';

  constructor(text = '') {
    super(text);
    this.valign = 'middle';
    this.overflow = 'hidden';
    this.on(EventType.CLICK, this, this.focus);
  }

  /** Shown while there is no text. */
  get prompt(): string {
    return this._prompt;
  }

  set prompt(value: string) {
    if (value === this._prompt) return;
    this._prompt = value;
    this.textChanged();
  }

  get promptColor(): string {
    return this._promptColor;
  }

  set promptColor(value: string) {
    if (value === this._promptColor) return;
    this._promptColor = value;
    this.textChanged();
  }

  override get text(): string {
    return super.text;
  }

  override set text(value: string) {
    const former = super.text;
    super.text = value;
    if (super.text !== former) this.event(EventType.CHANGE);
  }

  // ---- focus ----

  get hasFocus(): boolean {
    return textEditing.input === this;
  }

  focus(): void {
    if (this.hasFocus || !this.editable || !this.isOnStage) return;
    textEditing.input?.blur();
    textEditing.input = this;
    textEditing.editor.open(this);
    this.graphics.changed();
    this.event(EventType.FOCUS);
  }

  blur(): void {
    if (!this.hasFocus) return;
    textEditing.input = null;
    textEditing.editor.close(this);
    this.graphics.changed();
    if (!this.destroyed) this.event(EventType.BLUR);
  }

  /** Selects the whole text, so that typing replaces it. */
  select(): void {
    this.focus();
    if (this.hasFocus) textEditing.editor.selectAll(this);
  }

  protected override onUndisplay(): void {
    super.onUndisplay();
    this.blur();
  }

  // ---- typing: called by the host's editor, and by tests ----

  /** The player's keys have made this of the text. */
  typed(value: string): void {
    const text = this.maxChars > 0 ? [...value].slice(0, this.maxChars).join('') : value;
    const isNew = text !== this.text;
    this.text = text;
    // The editor may show more than was taken.
    if (text !== value) textEditing.editor.update(this);
    if (isNew) this.event(EventType.INPUT);
  }

  /** The player pressed the enter key. */
  entered(): void {
    this.event(EventType.ENTER);
  }

  // ---- look ----

  protected override pieces(): readonly FlowPiece[] {
    if (this.text !== '') return super.pieces();
    return [{ text: this._prompt, style: { ...this.textStyle, color: this._promptColor } }];
  }

  protected override textChanged(): void {
    super.textChanged();
    if (this.hasFocus) textEditing.editor.update(this);
  }

  protected override get isTextHidden(): boolean {
    return this.hasFocus && textEditing.editor.showsText;
  }
}
