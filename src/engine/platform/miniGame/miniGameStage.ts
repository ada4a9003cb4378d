import { createStage, type Stage } from '../../display/Stage.ts';
import { textEditing } from '../../text/textEditor.ts';
import { host } from '../host.ts';
import { StageHost, type StageRenderer } from '../StageHost.ts';
import { MiniGameAdapter, type MiniGameKind } from './MiniGameAdapter.ts';
import type { MiniGameApi, TouchReport } from './MiniGameApi.ts';
import { MiniGameTextEditor } from './MiniGameTextEditor.ts';

/** Makes the mini-game host's object the way to everything. Comes first: start-up asks what kind of host it is in. */
export function enterMiniGame(api: MiniGameApi, kind: MiniGameKind): void {
  host.use(new MiniGameAdapter(api, kind));
}

/** Puts a stage of the given size on the host's screen, drawn by the given renderer, and lets it run. */
export async function startMiniGameStage(
  api: MiniGameApi,
  width: number,
  height: number,
  createRenderer: (canvas: HTMLCanvasElement) => Promise<StageRenderer>,
): Promise<Stage> {
  const renderer = await createRenderer(api.createCanvas());
  const stage = createStage(width, height);
  // The canvas is the screen: it can't be placed, and the stage is made in the screen's proportions.
  const stageHost = new StageHost(stage, renderer, () => {});
  textEditing.editor = new MiniGameTextEditor(api);
  listenToTouches(api, stageHost);
  api.onShow(() => {
    stageHost.visibilityChanged(true);
    stageHost.focusChanged(true);
  });
  api.onHide(() => {
    stageHost.focusChanged(false);
    stageHost.visibilityChanged(false);
  });
  api.onWindowResize?.(() => stageHost.windowResized());
  stageHost.start((callback) => requestAnimationFrame(callback));
  return stage;
}

function listenToTouches(api: MiniGameApi, stageHost: StageHost): void {
  const each = (tell: (finger: number, x: number, y: number) => void) => (report: TouchReport) => {
    for (const { identifier, clientX, clientY } of report.changedTouches) tell(identifier, clientX, clientY);
  };
  api.onTouchStart(each((finger, x, y) => stageHost.pointerDown(finger, x, y)));
  api.onTouchMove(each((finger, x, y) => stageHost.pointerMoved(finger, x, y)));
  api.onTouchEnd(each((finger, x, y) => stageHost.pointerUp(finger, x, y)));
  api.onTouchCancel(each((finger) => stageHost.pointerLeft(finger)));
}
