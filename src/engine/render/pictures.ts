import { ImageSource, Texture } from 'pixi.js';
import { host } from '../platform/host.ts';
import type { Bitmap } from '../resource/Bitmap.ts';
import { screen } from './screen.ts';

/**
 * A bitmap as the graphics card knows it; both end together. Of what is mostly drawn much smaller, as the large figures
 * are, it keeps small copies, too: without them, thin lines would break into dots.
 */
export function pictureOf(bitmap: Bitmap, hasSmallCopies = false): Texture {
  return (bitmap.drawn as Texture | null) ?? createPicture(bitmap, hasSmallCopies);
}

function createPicture(bitmap: Bitmap, autoGenerateMipmaps: boolean): Texture {
  if (!bitmap.source) return Texture.EMPTY;
  const source = new ImageSource({ resource: bitmap.source, autoGenerateMipmaps });
  setScaling(source, bitmap);
  const picture = new Texture({ source });
  bitmap.drawn = picture;
  bitmap.onUpdate = () => {
    setScaling(source, bitmap);
    source.update();
    screen.isStale = true;
  };
  bitmap.onRelease = () => {
    // Whoever still shows it shows nothing from now on.
    picture.source = Texture.EMPTY.source;
    picture.destroy();
    screen.lostPicture = true;
    source.destroy();
  };
  return picture;
}

function setScaling({ style }: ImageSource, { nearest }: Bitmap): void {
  style.scaleMode = nearest ? 'nearest' : 'linear';
  // One of the copies alone: a mixture would blur what is drawn nearly as large as it is.
  style.mipmapFilter = 'nearest';
}

let disc: Texture | null = null;

/** A white disc with a smooth edge: circles of every size and colour are made from it. */
export function discPicture(): Texture {
  disc ??= new Texture({ source: new ImageSource({ resource: drawDisc(256), autoGenerateMipmaps: true }) });
  return disc;
}

function drawDisc(size: number): HTMLCanvasElement | OffscreenCanvas {
  const canvas = host.adapter.createCanvas(size, size)!;
  const context = canvas.getContext('2d') as CanvasRenderingContext2D;
  context.fillStyle = '#ffffff';
  context.arc(size / 2, size / 2, size / 2, 0, 2 * Math.PI);
  context.fill();
  return canvas;
}
