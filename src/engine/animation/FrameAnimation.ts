import { EventType } from '../core/EventType.ts';
import { Handler } from '../core/Handler.ts';
import { Sprite } from '../display/Sprite.ts';
import { engine } from '../Engine.ts';
import { type LoadItem, LoadType, loader } from '../io/Loader.ts';
import type { Atlas } from '../resource/atlases.ts';
import type { Texture } from '../resource/Texture.ts';
import type { FrameActions } from './frameFiles.ts';
import { showPicture } from './showPicture.ts';

/**
 * Shows the pictures of an action one after the other. Raises `complete` at the end of each round and `label` with
 * the events of its file. It can be taken off one node and put on another.
 */
export class FrameAnimation extends Sprite {
  static readonly defaultInterval = 50;
  /** How many ms a picture stays. */
  interval = FrameAnimation.defaultInterval;
  isLoop = true;

  private actions: ReadonlyMap<string, readonly Texture[]> = new Map();
  private file: Omit<FrameActions, 'num'> = {};
  private action = '';
  private index = 0;
  /** Since the picture changed. */
  private elapsed = 0;
  private isPlaying = false;
  private url = '';

  /** Loads an ".ani" file, and the atlas of its pictures if that is another one. `complete` runs when it can play. */
  load(url: string, complete: Handler | null = null, atlas = ''): void {
    this.url = url;
    const files: LoadItem[] = atlas
      ? [
          { url, type: LoadType.JSON },
          { url: atlas, type: LoadType.ATLAS },
        ]
      : [{ url, type: LoadType.ATLAS }];
    loader.load(files, Handler.create(this, this.onLoaded, [url, atlas, complete]));
  }

  private onLoaded(url: string, atlasUrl: string, complete: Handler | null, loaded: boolean): void {
    // Another file may have been asked for meanwhile.
    if (!loaded || this.destroyed || url !== this.url) return;
    const atlas = loader.getRes<Atlas>(atlasUrl || url)!;
    const file = atlasUrl ? loader.getRes<FrameActions>(url)! : (atlas.description as unknown as FrameActions);
    this.file = file;
    this.actions = actionsOf(atlas, file, url);
    complete?.run();
  }

  /** Takes ready pictures as its one action. */
  setPictures(action: string, pictures: readonly Texture[]): void {
    this.actions = new Map([[action, pictures]]);
    this.file = {};
  }

  /** How many pictures an action has; 0 if there is none of that name. */
  countOf(action: string): number {
    return this.actions.get(action)?.length ?? 0;
  }

  /** Plays an action from a picture on. Without such an action nothing is shown. */
  play(start = 0, loop = true, action = ''): void {
    this.action = action;
    this.isLoop = loop;
    this.isPlaying = this.countOf(action) > 0;
    this.elapsed = 0;
    this.show(start);
  }

  /** The picture stays. */
  stop(): void {
    this.isPlaying = false;
  }

  protected override onDisplay(): void {
    engine.timer.frameLoop(1, this, this.step);
  }

  protected override onUndisplay(): void {
    engine.timer.clear(this, this.step);
  }

  private step(): void {
    if (!this.isPlaying) return;
    // After a long gap there is nothing to make up for.
    this.elapsed = Math.min(this.elapsed + engine.clock.delta, this.interval * this.countOf(this.action));
    while (this.isPlaying && this.elapsed >= this.interval) {
      this.elapsed -= this.interval;
      this.goOn();
    }
  }

  private goOn(): void {
    const isLast = this.index + 1 >= this.countOf(this.action);
    if (!isLast) this.show(this.index + 1);
    else if (this.isLoop) this.show(0);
    else this.stop();
    if (isLast) this.event(EventType.COMPLETE);
  }

  private show(index: number): void {
    this.index = index;
    const [x, y] = this.file.origin ?? [0, 0];
    showPicture(this, this.actions.get(this.action)?.[index] ?? null, -x, -y);
    const label = this.file.labels?.[this.action]?.[index];
    if (label) this.event(EventType.LABEL, label);
  }
}

/** The pictures of each action; those that the atlas lacks are named in the log. */
function actionsOf(atlas: Atlas, { num }: FrameActions, url: string): Map<string, Texture[]> {
  const pictures = new Map([...atlas.frames.values()].map((texture) => [pictureName(texture), texture]));
  const actions = new Map<string, Texture[]>();
  for (const [action, count] of Object.entries(num ?? {})) {
    const names = Array.from({ length: count }, (_, index) => `${action}_${index}.png`);
    const missing = names.filter((name) => !pictures.has(name));
    if (missing.length > 0) console.warn(`Frame animation "${url}": no picture ${missing.join(', ')}`);
    actions.set(
      action,
      names.flatMap((name) => pictures.get(name) ?? []),
    );
  }
  return actions;
}

/** Without the atlas' own name in front. */
const pictureName = ({ url }: Texture) => url.slice(url.indexOf('/') + 1);
