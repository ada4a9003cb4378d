import { TextInput } from './TextInput.ts';

/** Several lines of text that the player can change. */
export class TextArea extends TextInput {
  override readonly multiline = true;

  constructor(text = '') {
    super(text);
    this.valign = 'top';
    this.wordWrap = true;
  }
}
