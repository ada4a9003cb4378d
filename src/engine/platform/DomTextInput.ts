import { EventType } from '../core/EventType.ts';
import { StageEvent } from '../core/StageEvent.ts';
import { engine } from '../Engine.ts';
import { Point } from '../geom/Point.ts';
import { cssFont } from '../text/fonts.ts';
import type { TextEditor } from '../text/textEditor.ts';
import type { TextInput } from '../ui/TextInput.ts';
import { host } from './host.ts';

type Field = HTMLInputElement | HTMLTextAreaElement;

const fieldClass = 'stage-text-input';
/** Phones would begin an account with a capital, which makes another one of it, and put words that they know for names. */
const asTyped = { autocapitalize: 'off', autocorrect: 'off', spellcheck: 'false' };
/** The code of a key that the input method has taken. Safari ends the choice before it tells of the key that did it. */
const takenKey = 229;

/** What is the same for all fields. The prompt's colour can't be set on the field itself. */
const styleSheet = `
.${fieldClass} {
  position: fixed; left: 0; top: 0; transform-origin: 0 0; z-index: 1; box-sizing: border-box;
  margin: 0; border: 0; border-radius: 0; outline: 0; background: transparent; resize: none; appearance: none;
  user-select: text; text-spacing-trim: space-all;
}
.${fieldClass}::placeholder { color: var(--prompt-color); opacity: 1; }
`;

/**
 * Lays one of the page's own fields over the text input that has the focus. So everything that players know from
 * other pages works: their input method, the phone's keyboard, selecting, copying, undoing.
 */
export class DomTextInput implements TextEditor {
  readonly showsText = true;
  private readonly canvas: HTMLCanvasElement;
  private input: TextInput | null = null;
  private field: Field | null = null;
  /** An input method is at work: its letters aren't chosen yet, and writing into the field would end it. */
  private isComposing = false;

  /** The canvas shows the whole stage. */
  constructor(canvas: HTMLCanvasElement) {
    this.canvas = canvas;
    const sheet = document.createElement('style');
    sheet.textContent = styleSheet;
    document.head.append(sheet);
  }

  open(input: TextInput): void {
    const field = document.createElement(input.multiline ? 'textarea' : 'input');
    field.className = fieldClass;
    for (const [name, value] of Object.entries(asTyped)) field.setAttribute(name, value);
    field.value = input.text;
    this.input = input;
    this.field = field;
    this.isComposing = false;
    this.listen(field);
    this.applyLook(input, field);
    this.follow();
    document.body.append(field);
    // Within the player's touch, or phones keep their keyboard closed.
    field.focus({ preventScroll: true });
    field.setSelectionRange(field.value.length, field.value.length);
    input.timer.frameLoop(1, this, this.follow);
  }

  update(input: TextInput): void {
    const { field } = this;
    if (!field) return;
    this.applyLook(input, field);
    if (this.isComposing || field.value === input.text) return;
    // What follows the caret is what listeners leave alone when they correct what was just typed.
    const afterCaret = field.value.length - (field.selectionEnd ?? field.value.length);
    field.value = input.text;
    const caret = Math.max(0, field.value.length - afterCaret);
    field.setSelectionRange(caret, caret);
  }

  selectAll(): void {
    this.field?.select();
  }

  close(input: TextInput): void {
    const { field, isComposing } = this;
    this.input = null;
    this.field = null;
    input.clearTimer(this, this.follow);
    field?.remove();
    // Some phones move the page up to make room for their keyboard, and leave it there.
    window.scrollTo(0, 0);
    // Phones compose every word until its blank: what stands there when the player presses a button counts.
    if (field && isComposing && !input.destroyed) input.typed(field.value);
  }

  private listen(field: Field): void {
    field.addEventListener('compositionstart', () => {
      this.isComposing = true;
    });
    field.addEventListener('compositionend', () => {
      this.isComposing = false;
      this.input?.typed(field.value);
    });
    field.addEventListener('input', () => {
      if (!this.isComposing) this.input?.typed(field.value);
    });
    field.addEventListener('blur', () => this.input?.blur());
    field.addEventListener('keydown', (event) => this.onKey(EventType.KEY_DOWN, event as KeyboardEvent));
    field.addEventListener('keyup', (event) => this.onKey(EventType.KEY_UP, event as KeyboardEvent));
  }

  /** Keys belong to the input, not to the stage: typing must not open screens. */
  private onKey(type: string, event: KeyboardEvent): void {
    event.stopPropagation();
    const { input } = this;
    const { keyCode, ctrlKey, shiftKey, altKey } = event;
    if (!input || this.isComposing || keyCode === takenKey) return;
    new StageEvent(type, input, { keyCode, ctrlKey, shiftKey, altKey }).bubble();
    if (type !== EventType.KEY_DOWN || event.key !== 'Enter' || input.multiline) return;
    input.entered();
    // The key of a phone's keyboard says "done".
    if (!host.isPC) input.blur();
  }

  private applyLook(input: TextInput, field: Field): void {
    const { style } = field;
    const { fontSize, leading, lineHeight, letterSpacing } = input;
    field.placeholder = input.prompt;
    if (input.maxChars > 0) field.maxLength = input.maxChars;
    style.font = cssFont(input.textStyle);
    style.fontKerning = 'none';
    style.color = input.color;
    style.setProperty('--prompt-color', input.promptColor);
    style.textAlign = input.align;
    style.letterSpacing = `${letterSpacing}px`;
    style.padding = input.padding.replace(/(,|$)/g, 'px ');
    if (input.multiline) style.lineHeight = `${lineHeight || Math.round(fontSize * 1.2) + leading}px`;
  }

  /** Keeps the field where the input is, which may be moving. */
  private follow(): void {
    const { input, field } = this;
    if (!input || !field) return;
    if (!input.isUnhidden) {
      input.blur();
      return;
    }
    field.style.width = `${input.width}px`;
    field.style.height = `${input.height}px`;
    field.style.transform = `${this.placeOnPage(input)} translateY(${-letterDrop(input)}px)`;
    field.style.clipPath = clipOf(input);
  }

  /** The input's place, scale and turn, as the page writes them. */
  private placeOnPage(input: TextInput): string {
    const canvas = this.canvas.getBoundingClientRect();
    const scale = canvas.width / engine.stage.width;
    const origin = input.localToGlobal(new Point(0, 0));
    const right = input.localToGlobal(new Point(1, 0));
    const below = input.localToGlobal(new Point(0, 1));
    const matrix = [
      (right.x - origin.x) * scale,
      (right.y - origin.y) * scale,
      (below.x - origin.x) * scale,
      (below.y - origin.y) * scale,
      canvas.left + origin.x * scale,
      canvas.top + origin.y * scale,
    ];
    return `matrix(${matrix.join(',')})`;
  }
}

/** How much lower a field writes than the canvas does: it centres by the font's own idea of its height. */
function letterDrop({ fontSize, multiline, lineHeight, leading }: TextInput): number {
  return fontSize * 0.056 + (multiline && lineHeight === 0 ? leading / 2 : 0);
}

/** Keeps the field within the panels that the input scrolls in, which clip only what lies on the stage. */
function clipOf(input: TextInput): string {
  let [left, top, right, bottom] = [0, 0, 0, 0];
  for (let node = input.parent; node; node = node.parent) {
    const window = node.scrollRect;
    if (!window) continue;
    const start = input.globalToLocal(node.localToGlobal(new Point(window.x, window.y)));
    const end = input.globalToLocal(node.localToGlobal(new Point(window.right, window.bottom)));
    left = Math.max(left, start.x);
    top = Math.max(top, start.y);
    right = Math.max(right, input.width - end.x);
    bottom = Math.max(bottom, input.height - end.y);
  }
  return `inset(${top}px ${right}px ${bottom}px ${left}px)`;
}
