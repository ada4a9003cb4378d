import { EventType } from '../core/EventType.ts';
import { StageEvent } from '../core/StageEvent.ts';
import type { Sprite } from '../display/Sprite.ts';
import { engine } from '../Engine.ts';
import { Dialog } from './Dialog.ts';

const escapeKey = 27;
const waysOut: readonly string[] = [Dialog.CLOSE, 'closeBtn'];

export const isEscape = ({ keyCode }: StageEvent): boolean => keyCode === escapeKey;

/** Does what the key does on a keyboard. */
export const pressEscape = (): void => new StageEvent(EventType.KEY_DOWN, engine.stage, { keyCode: escapeKey }).raise();

/** The topmost button in sight that leaves a screen. */
export function wayOutOf(node: Sprite): Sprite | null {
  if (!node.visible) return null;
  if (waysOut.includes(node.name)) return node;
  for (let place = node.numChildren - 1; place >= 0; place--) {
    const found = wayOutOf(node.getChildAt(place)!);
    if (found) return found;
  }
  return null;
}

/** Does for a key what a click on the button does. */
export const clickByKey = (button: Sprite): void =>
  engine.pointer.replaceClick(() => new StageEvent(EventType.CLICK, button).bubble());
