import { EventType } from '../core/EventType.ts';
import { reasonOf } from '../core/faults.ts';
import { Handler } from '../core/Handler.ts';
import { LoadType, loader } from '../io/Loader.ts';
import { Resource } from '../resource/Resource.ts';
import type { Texture } from '../resource/Texture.ts';
import { Armature } from './Armature.ts';
import { FrameCache } from './FrameCache.ts';
import { readDocument } from './readDocument.ts';
import { Skeleton } from './Skeleton.ts';
import type { AnimationData } from './SkeletonData.ts';
import type { SkeletonDocument } from './SkeletonDocument.ts';
import { readSkeletonAtlas } from './skeletonAtlas.ts';
import { readSkFile, type SkFile } from './skFile.ts';
import { makeSkinPieces } from './skinPieces.ts';

/**
 * One skeleton file with its sheets, loaded once for all armatures that are built from it; these are its references.
 * Raises `complete` or `error` when the loading has ended.
 */
export class SkeletonTemplate extends Resource {
  /** Null until it has loaded. */
  skeleton: Skeleton | null = null;
  /** By index; null in the place of one that was removed. */
  animations: (AnimationData | null)[] = [];
  sheets: Texture[] = [];
  frames!: FrameCache;
  /** Leaves the file in the loader's cache at the end. */
  keepsFile = false;

  /** A ".sk" file, or a ".json" document with its ".atlas" beside it. */
  load(url: string): void {
    this.url = url;
    const files = isDocument(url)
      ? [url, { url: atlasOf(url), type: LoadType.TEXT }]
      : [{ url, type: LoadType.BUFFER }];
    loader.load(files, Handler.create(this, this.loadSheets));
  }

  private loadSheets(loaded: boolean): void {
    if (this.destroyed) return;
    const file = loaded ? this.read() : null;
    if (!file) {
      this.fail();
      return;
    }
    const folder = this.url.slice(0, this.url.lastIndexOf('/') + 1);
    const sheets = file.atlas.sheets.map(({ picture }) => folder + picture);
    loader.load(sheets, Handler.create(this, this.finish, [file, sheets]), null, LoadType.IMAGE);
  }

  private fail(): void {
    this.onFailed();
    this.event(EventType.ERROR);
  }

  private read(): SkFile | null {
    try {
      if (!isDocument(this.url)) return readSkFile(loader.getRes<ArrayBuffer>(this.url)!);
      const data = readDocument(loader.getRes<SkeletonDocument>(this.url)!, this.url);
      return { data, atlas: readSkeletonAtlas(loader.getRes<string>(atlasOf(this.url))!) };
    } catch (error) {
      console.warn(`Skeleton ${this.url}: can't be read: ${reasonOf(error)}`);
      this.dropFile();
      return null;
    }
  }

  private finish({ data, atlas }: SkFile, urls: string[]): void {
    if (this.destroyed) return;
    const sheets = urls.map((url) => loader.getRes<Texture>(url)).filter((sheet) => sheet !== null);
    // Everybody who wants the figure later would get it without its pictures.
    if (sheets.length < urls.length) {
      this.fail();
      return;
    }
    this.sheets = sheets;
    // They end with this template, not with the sweep: idle figures may be without a picture for a while.
    for (const { bitmap } of this.sheets) bitmap.lock = true;
    this.skeleton = new Skeleton(data, makeSkinPieces(data, atlas, sheets, this.url));
    this.animations = [...data.animations];
    this.frames = new FrameCache(this.skeleton);
    this.onLoaded();
    this.event(EventType.COMPLETE);
  }

  /** Hooks that run before anybody hears of it. */
  protected onLoaded(): void {}
  protected onFailed(): void {}

  buildArmature(mode?: number): Armature {
    return new Armature(this, mode);
  }

  indexOf(animation: string): number {
    return this.animations.findIndex((one) => one?.name === animation);
  }

  /** Frees an animation that nobody is going to play; the others keep their places. */
  removeAnimation(index: number): void {
    this.animations[index] = null;
  }

  /** Drops the file as it came from the loader's cache: the skeleton has taken over what it needs. */
  dropFile(): void {
    loader.clearRes(this.url);
    if (isDocument(this.url)) loader.clearRes(atlasOf(this.url));
  }

  protected release(): void {
    if (!this.keepsFile) this.dropFile();
    for (const { bitmap } of this.sheets) bitmap.destroy();
    this.sheets = [];
    this.skeleton = null;
    this.animations = [];
  }
}

const isDocument = (url: string) => url.endsWith('.json');
const atlasOf = (url: string) => url.replace(/\.json$/, '.atlas');
