/**
 * Small scenes and the colours that must be seen in them. The test beside this file draws them in a browser: to test
 * another look, add a scene.
 */

import { box, countCalls, differences, newCanvas, pixelsOf, type Seen } from '#test/browser/pixels';
import { ColorFilter, darkFilter, GlowFilter } from '../display/Filter.ts';
import { Sprite } from '../display/Sprite.ts';
import { createStage, type Stage } from '../display/Stage.ts';
import { engine } from '../Engine.ts';
import { Rectangle } from '../geom/Rectangle.ts';
import { HeadlessAdapter } from '../platform/HeadlessAdapter.ts';
import { host } from '../platform/host.ts';
import { Bitmap } from '../resource/Bitmap.ts';
import { Texture } from '../resource/Texture.ts';
import { useBrowserFonts } from '../text/browserFonts.ts';
import { Image } from '../ui/Image.ts';
import { Label } from '../ui/Label.ts';
import { PixiRenderer } from './PixiRenderer.ts';

interface Scene {
  /**
   * Builds the scene on a stage that has just been emptied. It may call `stage.step()` itself to
   * get an earlier frame drawn, so that what follows is tested as a change. The last step is left
   * to `drawScenes`.
   */
  draw(stage: Stage): void;
  /** Colours at points x,y of the stage, which is 100 × 100. */
  seen: Seen;
}

const [black, white, red, green, blue] = ['#000000', '#ffffff', '#ff0000', '#00ff00', '#0000ff'] as const;

const scenes: Record<string, Scene> = {
  'children lie above their parents, moved, scaled and turned about the pivot': {
    draw(stage) {
      const parent = box(stage, 0, 0, 60, 60, red).pos(10, 10).scale(0.5);
      // The parent's scale halves everything: the child's centre lands at 10 + 60 × 0.5 = 40 both
      // ways. Turned by 90 degrees, its 40 × 20 become 10 wide and 20 high on the stage, so green
      // covers x 35 to 45 and y 30 to 50, partly beyond the parent's edge at 40.
      const child = box(parent, 0, 0, 40, 20, green).pos(60, 60);
      child.anchor(0.5);
      child.size(40, 20);
      child.rotation = 90;
    },
    seen: { '5,5': black, '15,15': red, '38,15': red, '40,32': green, '40,48': green, '32,35': red, '47,40': black },
  },

  'alpha and hiding go down to the children; the z-order decides what lies above': {
    draw(stage) {
      const pale = box(stage, 0, 0, 40, 40, white);
      // The alpha applies to parent and child separately, not to both as one picture: at 30,30
      // half-transparent red lies over #808080 and gives #bf4040, while at 50,50 it lies over
      // black and gives #800000.
      pale.alpha = 0.5;
      box(pale, 20, 20, 40, 40, red);
      box(box(stage, 60, 0, 10, 10, red), 60, 20, 10, 10, red).parent!.visible = false;
      // Added before the blue box, so without the z-order blue would cover it at 5,70.
      box(stage, 0, 60, 20, 20, green).zOrder = 1;
      box(stage, 0, 60, 30, 20, blue);
    },
    seen: {
      '10,10': '#808080',
      '30,30': '#bf4040',
      '50,50': '#800000',
      '65,5': black,
      '65,25': black,
      '5,70': green,
      '25,70': blue,
    },
  },

  'a frame is shown at its place within the picture, whose empty margin the atlas has cut off': {
    draw(stage) {
      const atlas = paintedBitmap(40, 40, [
        [0, 0, 40, 40, blue],
        [10, 10, 10, 10, red],
      ]);
      // The 10 × 10 frame stands at 10,0 of a 20 × 20 source. Drawn at 40 × 40 everything doubles,
      // so red fills x 20 to 40 and y 0 to 20. The blue around the frame would show up if the
      // wrong part of the atlas were read.
      const part = { x: 10, y: 10, width: 10, height: 10, sourceWidth: 20, sourceHeight: 20, offsetX: 10, offsetY: 0 };
      const node = new Sprite();
      node.graphics.drawTexture(new Texture(atlas, part), 0, 0, 40, 40);
      stage.addChild(node);
    },
    seen: { '10,10': black, '30,10': red, '38,18': red, '30,25': black },
  },

  'a sliced picture keeps its margins, repeats its middle if told so, and shrinks below its margins': {
    draw(stage) {
      const bitmap = paintedBitmap(12, 12, [
        [0, 0, 12, 12, red],
        [4, 4, 4, 4, green],
        [4, 4, 2, 4, blue],
      ]);
      // Smoothing would blend blue and green where they meet, and the points at 19 and 21 lie
      // right beside that border.
      bitmap.nearest = true;
      const grid = { top: 4, right: 4, bottom: 4, left: 4, tile: false };
      const texture = new Texture(bitmap);
      const slice = (x: number, y: number, width: number, height: number, tile = false) => {
        const node = new Sprite().pos(x, y);
        node.graphics.drawSlice(texture, { ...grid, tile }, width, height);
        stage.addChild(node);
      };
      // The middle, 4 pixels wide, is stretched over x 4 to 36, eight times its width: its blue
      // half ends at 20, where green begins.
      slice(0, 0, 40, 20);
      // Tiled, the middle keeps its size and starts again every 4 pixels: blue at 4 to 6, green at
      // 6 to 8, blue at 8 to 10 and so on up to 36.
      slice(0, 50, 40, 20, true);
      // The two side margins need 8 pixels but get 4. The black point at 65,10 proves that they
      // don't spill over.
      slice(60, 0, 4, 20);
    },
    seen: {
      '2,10': red,
      '6,10': blue,
      '19,10': blue,
      '21,10': green,
      '34,10': green,
      '38,10': red,
      '20,2': red,
      '5,60': blue,
      '7,60': green,
      '9,60': blue,
      '11,60': green,
      '35,60': green,
      '38,60': red,
      '61,10': red,
      '63,10': red,
      '65,10': black,
    },
  },

  'circles, polygons and lines have their colours': {
    draw(stage) {
      const node = new Sprite();
      node.graphics.drawCircle(20, 20, 20, green);
      // The point 60,4 lies just above the upper edge at y 5, so it is white only if the line also
      // reaches outside the polygon.
      node.graphics.drawPolygon([50, 5, 90, 5, 50, 45], red, 1, white, 4);
      stage.addChild(node);
    },
    seen: { '20,20': green, '20,2': green, '2,2': black, '60,15': red, '85,40': black, '60,4': white },
  },

  'triangles of a picture are tinted and may change their number': {
    draw(stage) {
      const node = new Sprite();
      const texture = new Texture(paintedBitmap(10, 10, [[0, 0, 10, 10, white]]));
      // All corners take the middle of the white picture, so the tint comes out unmixed.
      const uvs = new Float32Array([0.5, 0.5, 0.5, 0.5, 0.5, 0.5, 0.5, 0.5]);
      const vertices = new Float32Array([0, 0, 50, 0, 50, 50, 0, 50]);
      const look = { color: 0xff8000, alpha: 1, blendMode: 'normal' } as const;
      const indices = new Uint16Array([0, 1, 2]);
      const mesh = node.graphics.add({ kind: 'mesh', texture, vertices, uvs, indices, ...look });
      stage.addChild(node);
      // Draws the upper right triangle first, so that the new indices have to replace something
      // already on the graphics card.
      stage.step();
      mesh.indices = new Uint16Array([0, 2, 3]);
      node.graphics.changed();
    },
    seen: { '40,10': black, '10,40': '#ff8000' },
  },

  'a scroll rectangle clips and shifts, also after it has moved': {
    draw(stage) {
      const node = new Sprite().pos(10, 10);
      for (let row = 0; row < 10; row++) box(node, 0, row * 10, 50, 10, row % 2 ? red : green);
      stage.addChild(node);
      node.scrollRect = new Rectangle(0, 0, 30, 30);
      stage.step();
      // The content moves by -10,-30 while the window stays at 10,10 on the stage. The point 12,12
      // now shows row 3, which is red, and 12,22 shows row 4, which is green.
      node.scrollRect = new Rectangle(10, 30, 30, 30);
    },
    seen: { '12,12': red, '12,22': green, '38,38': red, '42,12': black, '12,42': black, '5,12': black },
  },

  'a mask shows the node where the mask is opaque, even if it is hidden or pale': {
    draw(stage) {
      // Opaque black, so that a mask going by brightness instead of opacity would hide everything.
      const ring = paintedBitmap(40, 40, [[10, 0, 20, 40, black]]);
      const masked = box(stage, 0, 0, 40, 40, red);
      const mask = new Sprite();
      mask.graphics.drawTexture(new Texture(ring));
      mask.alpha = 0.5;
      mask.visible = false;
      masked.addChild(mask);
      masked.mask = mask;
      const loose = box(stage, 0, 0, 40, 40, green).pos(50, 50);
      // This mask has no parent and is measured in the space of the node it clips: it covers 50 to
      // 70 on the stage, not 0 to 20.
      loose.mask = box(null, 0, 0, 20, 20, white);
    },
    seen: { '5,20': black, '20,20': red, '35,20': black, '55,55': green, '75,75': black, '5,5': black },
  },

  'a round picture shows nothing of its corners, also of a part that an atlas has trimmed': {
    draw(stage) {
      const halves = paintedBitmap(40, 40, [
        [0, 0, 20, 40, red],
        [20, 0, 20, 40, green],
      ]);
      // The columns 10 to 30 of the picture, put back at 10 within a width of 40. The point 5,70
      // is inside the circle but in the trimmed margin, hence black.
      const trimmed = { x: 10, y: 0, width: 20, height: 40, offsetX: 10, sourceWidth: 40, sourceHeight: 40 };
      for (const [y, texture] of [new Texture(halves), new Texture(halves, trimmed)].entries()) {
        const picture = stage.addChild(new Image());
        picture.pos(0, y * 50);
        picture.texture = texture;
        picture.radius = 20;
      }
    },
    seen: { '2,2': black, '2,20': red, '37,20': green, '37,37': black, '5,70': black, '12,70': red, '28,70': green },
  },

  'a mask may be replaced, shown elsewhere, or end before the node does': {
    draw(stage) {
      const [first, second] = [box(null, 0, 0, 10, 10, white), box(null, 10, 0, 10, 10, white)];
      const nodes = [0, 25, 50, 75].map((y) => box(stage, 0, 0, 20, 20, red).pos(0, y));
      for (const node of nodes) node.mask = box(node, 0, 0, 10, 10, white);
      stage.step();
      nodes[0].mask = second;
      // A node whose mask is destroyed is shown whole again.
      nodes[1].mask!.destroy();
      nodes[2].mask = first;
      // `first` has to be in use on this node for a frame before the node is destroyed, as the
      // mask must survive that and serve another node below.
      stage.step();
      nodes[2].destroy();
      // The former mask is still a child of the node, so it now appears as an ordinary white box.
      nodes[3].mask = null;
      box(stage, 50, 0, 20, 20, green).mask = first.pos(50, 0) as Sprite;
    },
    seen: {
      '5,5': black,
      '15,5': red,
      '5,30': red,
      '15,30': red,
      '5,55': black,
      '5,80': white,
      '15,80': red,
      '55,5': green,
      '65,5': black,
    },
  },

  'grey, colour matrices and glow': {
    draw(stage) {
      const gray = box(stage, 0, 0, 20, 20, red);
      box(gray, 20, 0, 20, 20, white);
      box(gray, 0, 80, 20, 20, red).keepsColor = true;
      gray.gray = true;
      const dark = box(stage, 0, 25, 20, 20, red);
      dark.filters = [darkFilter];
      box(dark, 20, 25, 20, 20, white).gray = true;
      const swapped = box(stage, 50, 0, 20, 20, red);
      // Four rows of five numbers give red, green, blue and alpha. Green takes the old red and
      // blue is always 255, so 255,0,0 becomes 0,255,255.
      swapped.filters = [new ColorFilter([0, 0, 0, 0, 0, 1, 0, 0, 0, 0, 0, 0, 0, 0, 255, 0, 0, 0, 1, 0])];
      // The strength of the glow 3 pixels from the box isn't fixed exactly, so a pattern is
      // expected there. At 15 pixels it must have ended.
      box(stage, 20, 50, 20, 20, white).filters = [new GlowFilter(red, 10)];
    },
    seen: {
      '10,10': '#4f4f4f',
      '30,10': white,
      '10,90': red,
      '10,35': '#660000',
      '30,35': '#666666',
      '60,10': '#00ffff',
      '30,60': white,
      '17,60': /^#[4-f].0000$/.source,
      '5,60': black,
    },
  },

  'a line may be longer than any picture that the graphics card takes': {
    draw(stage) {
      const label = new Label('一'.repeat(1000));
      label.fontSize = 40;
      label.color = white;
      label.overflow = 'visible';
      // The line ends at x 50 and runs some 40000 units to the left, so what is seen is its very
      // last character.
      label.anchorX = 1;
      stage.addChild(label).pos(50, 0);
    },
    seen: { '30,23': white, '70,23': black },
  },

  'a hole is cut out of what is cached with it, and only of that': {
    draw(stage) {
      box(stage, 0, 0, 100, 100, green);
      const shade = box(stage, 0, 0, 100, 100, black);
      // The hole is cut while shade and hole are gathered in a picture of their own. Drawn
      // straight onto the stage, it would take away the green below as well.
      shade.cacheAs = 'bitmap';
      shade.alpha = 0.5;
      box(shade, 20, 20, 20, 20, white).blendMode = 'destination-out';
      box(stage, 60, 60, 20, 20, red).blendMode = 'add';
    },
    seen: { '10,10': '#008000', '30,30': green, '70,70': '#ff8000' },
  },
};

const canvas = newCanvas(100, 100);
const stage = createStage(100, 100);
/** What the renderer asks of the graphics card. */
const calls = { drawn: 0, textures: 0 };

export async function start(): Promise<void> {
  // Texts are drawn on a canvas that the host creates, so the adapter needs a real one before the
  // first label is shown.
  host.use(Object.assign(new HeadlessAdapter(), { createCanvas: newCanvas }));
  document.body.append(canvas);
  await useBrowserFonts();
  engine.renderer = await PixiRenderer.create(canvas);
  // A canvas hands out the same context again, so these are the renderer's own calls. Textures
  // made before this point aren't counted.
  const gl = canvas.getContext('webgl2')!;
  countCalls(gl, 'drawElements', () => calls.drawn++);
  countCalls(gl, 'createTexture', () => calls.textures++);
  countCalls(gl, 'deleteTexture', () => calls.textures--);
}

/** Draws every scene; what isn't as it should be comes back as "scene, point: colour instead of colour". */
export function drawScenes(): string[] {
  return Object.entries(scenes).flatMap(([name, scene]) => {
    stage.destroyChildren();
    scene.draw(stage);
    // The pixels are read in the same task as the drawing, as the browser may clear a WebGL canvas
    // once it has shown it.
    stage.step();
    return differences(canvas, scene.seen).map((difference) => `${name}, ${difference}`);
  });
}

/** Drawing calls of a first frame, of one without a change, one after a change, and one after a change out of sight. */
export function countDrawing(): number[] {
  stage.destroyChildren();
  const node = box(stage, 0, 0, 10, 10, red);
  const hidden = box(stage, 0, 0, 10, 10, red);
  hidden.visible = false;
  // The changes run in order on one stage. In the second frame nothing is stale, so
  // `PixiRenderer.render` returns before it draws.
  return [() => {}, () => {}, () => node.pos(5, 5), () => hidden.pos(5, 5)].map((change) => {
    const before = calls.drawn;
    change();
    stage.step();
    return calls.drawn - before;
  });
}

/** Colours of a picture and of a text, before and after the graphics card has forgotten everything. */
export async function loseContext(): Promise<string[][]> {
  stage.destroyChildren();
  showPicture(green);
  writeLetter();
  stage.step();
  const before = someColors();
  // Fetched beforehand, since a lost context hands out no extensions.
  const extension = canvas.getContext('webgl2')!.getExtension('WEBGL_lose_context')!;
  extension.loseContext();
  // A frame without a context must pass without an error.
  stage.step();
  // The context can be restored only after the library has handled the event that tells of the
  // loss, and that event comes in a later task.
  await nextTask();
  extension.restoreContext();
  await new Promise((resolve) => canvas.addEventListener('webglcontextrestored', resolve, { once: true }));
  // No node has changed since the last frame: this one is drawn because the renderer asks for it
  // when the context changes.
  stage.step();
  return [before, someColors()];
}

/** Textures left on the graphics card when a picture and a text that came and went are gone for good. */
export function countTexturesLeft(): number[] {
  stage.destroyChildren();
  stage.step();
  // Equal numbers mean that nothing piles up from round to round. Their size matters less, as
  // something shared may stay.
  return Array.from({ length: 3 }, () => {
    const { bitmap } = showPicture(blue);
    writeLetter();
    stage.step();
    // Freed while it is still shown: a fault elsewhere, but no reason to stop drawing.
    bitmap.destroy();
    stage.step();
    stage.destroyChildren();
    stage.step();
    return calls.textures;
  });
}

function showPicture(color: string): Texture {
  const texture = new Texture(paintedBitmap(40, 40, [[0, 0, 40, 40, color]]));
  stage.addChild(new Sprite()).graphics.drawTexture(texture);
  return texture;
}

function writeLetter(): void {
  const label = new Label('一');
  label.fontSize = 40;
  label.color = white;
  stage.addChild(label).pos(50, 0);
}

const someColors = () => [pixelsOf(canvas)(20, 20), pixelsOf(canvas)(70, 23)];

/**
 * Awaiting a settled promise wouldn't do: it goes on before the browser delivers events.
 */
const nextTask = () => new Promise((resolve) => setTimeout(resolve));

/** A bitmap with rectangles x, y, width, height and colour. */
function paintedBitmap(
  width: number,
  height: number,
  rectangles: [x: number, y: number, width: number, height: number, color: string][],
): Bitmap {
  const canvas = newCanvas(width, height);
  const context = canvas.getContext('2d')!;
  // Later rectangles cover earlier ones, and what none of them covers stays transparent, which the
  // mask scene relies on.
  for (const [x, y, w, h, color] of rectangles) {
    context.fillStyle = color;
    context.fillRect(x, y, w, h);
  }
  return new Bitmap(canvas);
}
