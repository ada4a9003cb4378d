import { TweenUtil } from '#core/util/TweenUtil';
import type { Sprite } from '#engine/display/Sprite';

const blinkMs = 1000;
/** Still to be read. */
const dimmest = 0.45;

/** Lets the words of a `CloseHint` breathe. Its plate stays: nothing below may show through between them. */
export const blinkCloseHint = (hint: Sprite): void =>
  TweenUtil.onLight(hint.children.at(-1)!, blinkMs, undefined, dimmest);
