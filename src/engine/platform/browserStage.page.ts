import { EventType } from '../core/EventType.ts';
import type { StageEvent } from '../core/StageEvent.ts';
import { Sprite } from '../display/Sprite.ts';
import { engine } from '../Engine.ts';
import { loader } from '../io/Loader.ts';
import { pictures } from '../resource/pictures.ts';
import { sounds } from '../sound/sounds.ts';
import { startBrowserStage } from './browserStage.ts';

const heard: string[] = [];

/** A stage with one red button in its lower right corner. */
export async function start(): Promise<void> {
  const stage = await startBrowserStage(720, 1280);
  stage.frameRate = 'fast';
  const button = stage.addChild(new Sprite());
  button.graphics.drawRect(0, 0, 100, 100, '#ff0000');
  button.size(100, 100).pos(620, 1180);
  const note = (event: StageEvent) =>
    heard.push(`${event.type} ${Math.round(event.stageX)},${Math.round(event.stageY)}`);
  for (const type of [EventType.CLICK, EventType.MOUSE_OUT]) button.on(type, null, note);
  stage.on(EventType.MOUSE_WHEEL, null, ({ delta }: StageEvent) => heard.push(`wheel ${delta}`));
  stage.on(EventType.KEY_DOWN, null, ({ keyCode }: StageEvent) => heard.push(`key ${keyCode}`));
  stage.on(EventType.RESIZE, null, () => heard.push('resize'));
}

export function allHeard(): string[] {
  return heard;
}

export function forget(): void {
  heard.length = 0;
}

/** Sizes of pictures that the page has loaded; 0 for a missing one. */
export function loadPictures(urls: string[]): Promise<number[]> {
  return Promise.all(
    urls.map(
      (url) => new Promise<number>((resolve) => pictures.load(url, null, (picture) => resolve(picture?.width ?? 0))),
    ),
  );
}

/** Plays a file of a third of a second, and tells what its channel said while it played and after its end. */
export async function playSound(url: string): Promise<[boolean, boolean, number]> {
  const channel = sounds.playSound(url);
  const frames = (count: number) => new Promise<void>((resolve) => engine.timer.frameOnce(count, null, resolve));
  while (loader.isLoading) await frames(1);
  const duringPlay = channel.isStopped;
  for (let frame = 0; frame < 600 && !channel.isStopped; frame++) await frames(1);
  return [duringPlay, channel.isStopped, channel.position];
}
