import type { TextEditor } from '../../text/textEditor.ts';
import type { TextInput } from '../../ui/TextInput.ts';
import type { MiniGameApi } from './MiniGameApi.ts';

/** Hosts want a number; this is as good as none. */
const anyLength = 10_000;

/** Typing through the host's keyboard, which has a line of its own; the stage shows the text meanwhile. */
export class MiniGameTextEditor implements TextEditor {
  readonly showsText = false;
  private readonly api: MiniGameApi;
  private input: TextInput | null = null;
  /** What the keyboard's own line holds. */
  private shown = '';

  constructor(api: MiniGameApi) {
    this.api = api;
    api.onKeyboardInput(({ value }) => {
      this.shown = value;
      this.input?.typed(value);
    });
    api.onKeyboardConfirm(() => this.input?.entered());
    api.onKeyboardComplete(() => this.input?.blur());
  }

  open(input: TextInput): void {
    this.input = input;
    this.shown = input.text;
    this.api.showKeyboard({
      defaultValue: input.text,
      maxLength: input.maxChars || anyLength,
      multiple: input.multiline,
      confirmHold: input.multiline,
      confirmType: 'done',
    });
  }

  update(input: TextInput): void {
    if (input.text === this.shown) return;
    this.shown = input.text;
    this.api.updateKeyboard?.({ value: input.text });
  }

  /** The keyboard's line can't be selected from outside. */
  selectAll(): void {}

  close(): void {
    this.input = null;
    this.api.hideKeyboard({});
  }
}
