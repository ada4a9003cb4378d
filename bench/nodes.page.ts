import { Container, Sprite as PixiSprite, Texture as PixiTexture, WebGLRenderer } from 'pixi.js';
import { Sprite } from '#engine/display/Sprite';
import { createStage } from '#engine/display/Stage';
import { engine } from '#engine/Engine';
import { PixiRenderer } from '#engine/render/PixiRenderer';
import { Bitmap } from '#engine/resource/Bitmap';
import { Texture } from '#engine/resource/Texture';
import { type Comparison, compare } from './compare.ts';

const groups = 100;
const perGroup = 100;
const every = 5;

interface Movable {
  x: number;
  y: number;
}

/** A frame of 10,000 pictures, 2,000 of them moving: our nodes against the library's own. Runs in a browser. */
export async function compareMovingNodes(): Promise<Comparison> {
  const ours = await ourFrame(newCanvas());
  const theirs = await theirFrame(newCanvas());
  return compare(ours, theirs, 200);
}

async function ourFrame(canvas: HTMLCanvasElement): Promise<() => void> {
  const stage = createStage(canvas.width, canvas.height);
  engine.renderer = await PixiRenderer.create(canvas);
  const texture = new Texture(new Bitmap(paintedCanvas()));
  const moving = plant(
    () => stage.addChild(new Sprite()),
    (group) => {
      const node = new Sprite();
      node.graphics.drawTexture(texture);
      return group.addChild(node);
    },
  );
  return () => {
    move(moving);
    stage.step();
  };
}

async function theirFrame(canvas: HTMLCanvasElement): Promise<() => void> {
  const renderer = new WebGLRenderer();
  await renderer.init({ canvas, width: canvas.width, height: canvas.height, skipExtensionImports: true });
  const root = new Container();
  const texture = PixiTexture.from(paintedCanvas());
  const moving = plant(
    () => root.addChild(new Container()),
    (group) => group.addChild(new PixiSprite(texture)),
  );
  return () => {
    move(moving);
    renderer.render(root);
  };
}

/** Puts the same forest up for both; those that will move come back. */
function plant<Group>(addGroup: () => Group, addPicture: (group: Group) => Movable): Movable[] {
  const pictures = Array.from({ length: groups }, () => {
    const group = addGroup();
    return Array.from({ length: perGroup }, () => addPicture(group));
  }).flat();
  pictures.forEach((picture, index) => {
    picture.x = index % 97;
    picture.y = index % 89;
  });
  return pictures.filter((_, index) => index % every === 0);
}

let step = 0;

function move(pictures: Movable[]): void {
  step++;
  for (const [index, picture] of pictures.entries()) {
    picture.x = (index + step) % 97;
    picture.y = (index + 2 * step) % 89;
  }
}

function newCanvas(): HTMLCanvasElement {
  return document.body.appendChild(Object.assign(document.createElement('canvas'), { width: 100, height: 100 }));
}

function paintedCanvas(): HTMLCanvasElement {
  const canvas = Object.assign(document.createElement('canvas'), { width: 2, height: 2 });
  canvas.getContext('2d')!.fillRect(0, 0, 2, 2);
  return canvas;
}
