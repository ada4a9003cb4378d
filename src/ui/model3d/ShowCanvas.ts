import { type Camera, type Scene, WebGLRenderer } from 'three';
import { reasonOf } from '#engine/core/faults';
import { engine } from '#engine/Engine';
import { host } from '#engine/platform/host';
import { screen } from '#engine/render/screen';
import { Bitmap } from '#engine/resource/Bitmap';
import { liveResources } from '#engine/resource/Resource';
import { ModelFile } from './ModelFile.ts';

/** More would hardly be seen, but cost much. */
const mostPixelsPerUnit = 2;
/** The canvas grows in such steps, and rows of shows end there. */
const canvasStep = 256;
const longestRow = 2048;

export interface Box {
  readonly x: number;
  readonly y: number;
  readonly width: number;
  readonly height: number;
}

/** Something to draw, and who shows it then. */
export interface Exposure {
  readonly scene: Scene;
  /** What can be seen of it, in units of the stage; null for nothing. */
  findPart(): Box | null;
  /** Looks at a part of the stage alone. */
  cameraFor(part: Box): Camera;
  /** The part stands at that place of the picture. */
  expose(picture: Bitmap, place: Box, part: Box): void;
  /** There is nothing to see. */
  cover(): void;
}

/**
 * Draws all shows beside each other on one canvas that nobody sees. The stage takes it as a picture, so that neither of
 * both renderers has to know of the other. It comes with the first show and goes with the last one.
 */
class ShowCanvas {
  private readonly shows = new Set<Exposure>();
  private readonly waiting = new Set<Exposure>();
  private renderer: WebGLRenderer | null = null;
  private picture: Bitmap | null = null;
  /** There is no use in trying again. */
  private isImpossible = false;

  get isEmpty(): boolean {
    return this.shows.size === 0;
  }

  enter(show: Exposure): void {
    this.shows.add(show);
  }

  leave(show: Exposure): void {
    this.shows.delete(show);
    this.waiting.delete(show);
    engine.later.add(this, this.closeUnused);
  }

  /** Draws it before the frame ends. */
  draw(show: Exposure): void {
    this.waiting.add(show);
    engine.later.add(this, this.drawAll);
  }

  private drawAll(): void {
    const seen = [...this.waiting].flatMap((show) => {
      const part = show.findPart();
      if (!part) show.cover();
      return part ? [{ show, part }] : [];
    });
    this.waiting.clear();
    const renderer = seen.length > 0 ? this.open() : null;
    if (!renderer) return;
    if (renderer.getContext().isContextLost()) {
      for (const { show } of seen) show.cover();
      return;
    }
    const density = Math.min(screen.resolution, mostPixelsPerUnit);
    const places = inRows(seen.map(({ part }) => part).map(({ width, height }) => [width * density, height * density]));
    const picture = this.fit(renderer, places);
    renderer.clear();
    seen.forEach(({ show, part }, index) => {
      const place = places[index];
      // The card counts from below.
      renderer.setViewport(place.x, picture.height - place.y - place.height, place.width, place.height);
      renderer.render(show.scene, show.cameraFor(part));
      show.expose(picture, place, part);
    });
    picture.changed();
  }

  private open(): WebGLRenderer | null {
    if (this.renderer || this.isImpossible) return this.renderer;
    const canvas = host.adapter.createCanvas(canvasStep, canvasStep) as HTMLCanvasElement | null;
    this.isImpossible = !canvas;
    if (!canvas) return null;
    // Some hosts have canvases that tell nothing.
    canvas.addEventListener ??= () => {};
    canvas.removeEventListener ??= () => {};
    try {
      this.renderer = new WebGLRenderer({ canvas, alpha: true, antialias: true });
      this.renderer.autoClear = false;
    } catch (error) {
      this.isImpossible = true;
      console.warn(`Nothing can be shown in 3D here: ${reasonOf(error)}`);
    }
    return this.renderer;
  }

  /** A picture that has room for all places. */
  private fit(renderer: WebGLRenderer, places: readonly Box[]): Bitmap {
    const need = (end: (place: Box) => number) => Math.ceil(Math.max(...places.map(end)) / canvasStep) * canvasStep;
    const width = Math.max(
      need((place) => place.x + place.width),
      this.picture?.width ?? 0,
    );
    const height = Math.max(
      need((place) => place.y + place.height),
      this.picture?.height ?? 0,
    );
    if (this.picture?.width === width && this.picture.height === height) return this.picture;
    renderer.setSize(width, height, false);
    const former = this.picture;
    this.picture = new Bitmap(renderer.domElement);
    // Ended by hand, also while every show is hidden.
    this.picture.lock = true;
    former?.destroy();
    return this.picture;
  }

  private closeUnused(): void {
    if (!this.isEmpty || !this.renderer) return;
    for (const file of liveResources) if (file instanceof ModelFile) file.unload();
    this.picture?.destroy();
    this.picture = null;
    this.renderer.dispose();
    this.renderer.forceContextLoss();
    this.renderer = null;
  }
}

/** Places for pictures of these sizes, one after the other. */
function inRows(sizes: readonly (readonly [width: number, height: number])[]): Box[] {
  let [x, y, rowHeight] = [0, 0, 0];
  return sizes.map((size) => {
    const [width, height] = size.map(Math.ceil) as [number, number];
    if (x > 0 && x + width > longestRow) [x, y, rowHeight] = [0, y + rowHeight, 0];
    const place = { x, y, width, height };
    x += width;
    rowHeight = Math.max(rowHeight, height);
    return place;
  });
}

export const showCanvas = new ShowCanvas();
