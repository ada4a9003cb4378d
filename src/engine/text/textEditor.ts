import type { TextInput } from '../ui/TextInput.ts';

/**
 * What lets the player type. A host has its own, which shows a real field over the input that has the focus; it
 * tells the input by `typed`, `entered` and `blur`.
 */
export interface TextEditor {
  /** Whether it shows the text itself while the input is open. */
  readonly showsText: boolean;
  open(input: TextInput): void;
  /** Text or look of the open input changed, maybe by the code that listens to its typing. */
  update(input: TextInput): void;
  selectAll(input: TextInput): void;
  close(input: TextInput): void;
}

/** Where nobody types but tests, which call the input's `typed` themselves. */
const silentEditor: TextEditor = {
  showsText: false,
  open() {},
  update() {},
  selectAll() {},
  close() {},
};

export const textEditing = {
  editor: silentEditor,
  /** The input that has the focus: keys belong to it. */
  input: null as TextInput | null,
};
