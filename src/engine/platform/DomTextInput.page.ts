import { EventType } from '../core/EventType.ts';
import type { StageEvent } from '../core/StageEvent.ts';
import { engine } from '../Engine.ts';
import { measureOn, type TextContext } from '../text/drawText.ts';
import { textMeasurer } from '../text/measure.ts';
import { TextInput } from '../ui/TextInput.ts';
import { startBrowserStage } from './browserStage.ts';

const heard: string[] = [];
const input = new TextInput();

/** A stage with an input for five digits in its upper left corner. */
export async function start(): Promise<void> {
  const stage = await startBrowserStage(720, 1280);
  input.size(200, 40);
  input.maxChars = 5;
  stage.addChild(input);
  input.on(EventType.INPUT, null, () => {
    heard.push(input.text);
    input.text = input.text.replace(/\D/g, '');
  });
  for (const type of [EventType.ENTER, EventType.BLUR]) input.on(type, null, () => heard.push(type));
  stage.on(EventType.KEY_DOWN, null, ({ target }: StageEvent) => {
    if (target === stage) heard.push('hot key');
  });
}

/** What has been heard since the last call, and the text with its caret. */
export function state(): [string[], string] {
  const field = document.activeElement as HTMLInputElement;
  const caret = field.selectionStart ?? input.text.length;
  return [heard.splice(0), `${input.text.slice(0, caret)}|${input.text.slice(caret)}`];
}

export function select(): void {
  input.select();
}

/** Safari tells of the key that ends the choice of letters when the choice is already over. */
export function confirmChoiceLate(): void {
  document.activeElement!.dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter', keyCode: 229 }));
}

/** The next tap beside the input opens it, as a button may do. */
export function selectByTap(): void {
  engine.stage.once(EventType.CLICK, null, select);
}

/** How wide the browser finds the text, and how wide we do. */
export function widths(text: string): [number, number] {
  const context = new OffscreenCanvas(1, 1).getContext('2d') as TextContext;
  return [measureOn(context)(text, input.textStyle), textMeasurer.width(text, input.textStyle)];
}
