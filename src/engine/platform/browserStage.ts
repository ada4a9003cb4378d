import { EventType } from '../core/EventType.ts';
import { StageEvent } from '../core/StageEvent.ts';
import { createStage, type Stage } from '../display/Stage.ts';
import { PixiRenderer } from '../render/PixiRenderer.ts';
import { sounds } from '../sound/sounds.ts';
import { useBrowserFonts } from '../text/browserFonts.ts';
import { textEditing } from '../text/textEditor.ts';
import { dialogs } from '../ui/dialogs.ts';
import { pressEscape } from '../ui/escapeKey.ts';
import { DomTextInput } from './DomTextInput.ts';
import { StageHost } from './StageHost.ts';

/** Pixels that a wheel's notch scrolls a page, by the unit that the browser counts in: pixels, lines, pages. */
const wheelNotch = [100, 3, 1];

/**
 * Puts a stage of the given size on the page and lets it run: drawn in the middle of the window, black around it.
 * Fails when the page has no WebGL.
 */
export async function startBrowserStage(width: number, height: number): Promise<Stage> {
  const canvas = addCanvas();
  // Texts are measured from the first one on, so their font comes first.
  const [renderer] = await Promise.all([PixiRenderer.create(canvas), useBrowserFonts()]);
  const stage = createStage(width, height);
  const stageHost = new StageHost(stage, renderer, (area) => {
    for (const side of ['left', 'top', 'width', 'height'] as const) canvas.style[side] = `${area[side]}px`;
  });
  textEditing.editor = new DomTextInput(canvas);
  sounds.prepare();
  listenToWindow(stageHost);
  listenToPointers(stageHost, canvas);
  listenToKeys(stage);
  listenToWayBack();
  stageHost.start((callback) => requestAnimationFrame(callback));
  return stage;
}

function addCanvas(): HTMLCanvasElement {
  const canvas = document.createElement('canvas');
  canvas.id = 'stage';
  // Fingers belong to the game: no page scrolling, no zoom, no selecting, which Safari knows by its older name only.
  Object.assign(canvas.style, { position: 'fixed', touchAction: 'none', webkitUserSelect: 'none' });
  document.body.style.background = '#000000';
  document.body.append(canvas);
  return canvas;
}

function listenToWindow(stageHost: StageHost): void {
  addEventListener('resize', () => stageHost.windowResized());
  addEventListener('focus', () => stageHost.focusChanged(true));
  addEventListener('blur', () => stageHost.focusChanged(false));
  document.addEventListener('visibilitychange', () => stageHost.visibilityChanged(!document.hidden));
}

function listenToPointers(stageHost: StageHost, canvas: HTMLCanvasElement): void {
  const fingerOf = ({ pointerType, pointerId }: PointerEvent) => (pointerType === 'mouse' ? null : pointerId);
  canvas.addEventListener('pointerdown', (event) => {
    if (event.button === 0) stageHost.pointerDown(fingerOf(event), event.clientX, event.clientY);
  });
  canvas.addEventListener('pointermove', (event) => {
    stageHost.pointerMoved(fingerOf(event), event.clientX, event.clientY);
  });
  canvas.addEventListener('pointerup', (event) => {
    if (event.button === 0) stageHost.pointerUp(fingerOf(event), event.clientX, event.clientY);
  });
  canvas.addEventListener('pointercancel', (event) => stageHost.pointerLeft(fingerOf(event)));
  // Lifted fingers leave as well, but they have been heard already.
  canvas.addEventListener('pointerleave', (event) => stageHost.pointerLeft(fingerOf(event)));
  // Otherwise the browser makes a mouse press of the tap, which takes the keys from an input that the tap has opened.
  canvas.addEventListener('touchend', (event) => event.cancelable && event.preventDefault());
  addEventListener('click', ({ target }) => {
    if (target instanceof Element && !target.matches('canvas, input, textarea, button')) dialogs?.clickAround();
  });
  canvas.addEventListener('contextmenu', (event) => event.preventDefault());
  canvas.addEventListener(
    'wheel',
    (event) => {
      event.preventDefault();
      stageHost.wheelTurned(event.clientX, event.clientY, -event.deltaY / wheelNotch[event.deltaMode]);
    },
    { passive: false },
  );
}

/** Keys typed into a text input don't come here: they belong to the input. */
function listenToKeys(stage: Stage): void {
  for (const type of [EventType.KEY_DOWN, EventType.KEY_UP] as const) {
    addEventListener(type, ({ keyCode, ctrlKey, metaKey, shiftKey, altKey }) => {
      // Macs have another key for what Ctrl does elsewhere.
      new StageEvent(type, stage, { keyCode, ctrlKey: ctrlKey || metaKey, shiftKey, altKey }).raise();
    });
  }
}

/**
 * The way back out of the page, which phones have as a key or a gesture, does what Escape does on a keyboard. Whoever takes
 * it twice, without a touch in between, leaves the game.
 */
function listenToWayBack(): void {
  let isHeld = false;
  addEventListener('pointerup', () => {
    if (!isHeld) history.pushState(null, '');
    isHeld = true;
  });
  addEventListener('popstate', () => {
    isHeld = false;
    pressEscape();
  });
}
