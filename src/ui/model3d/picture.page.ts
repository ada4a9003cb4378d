/** A board, one half red and one half blue, among the nodes of a small stage. The test beside this file looks at it. */
import { BoxGeometry, CanvasTexture, Group, Mesh, MeshBasicMaterial } from 'three';
import { GLTFExporter } from 'three/addons/exporters/GLTFExporter.js';
import { createStage } from '#engine/display/Stage';
import { engine } from '#engine/Engine';
import { HeadlessAdapter } from '#engine/platform/HeadlessAdapter';
import { host } from '#engine/platform/host';
import { PixiRenderer } from '#engine/render/PixiRenderer';
import { box, countCalls, differences, newCanvas, type Seen } from '#test/browser/pixels';
import { Show3D } from './shows.ts';

/**
 * Whatever address contains this is answered with the board, and any other with 404.
 */
const board = 'board.lh';
const [white, green, red, blue] = ['#ffffff', '#00ff00', '#ff0000', '#0000ff'] as const;

/**
 * Canvas and stage have the same size, so the points in the checks can be read as places on the
 * stage.
 */
const screen = newCanvas(100, 100);
const stage = createStage(100, 100);
/**
 * Each canvas the adapter has handed out, in the order they were made. The checks of contexts find
 * the one of the shows here.
 */
const canvases: HTMLCanvasElement[] = [];
/**
 * Textures made less textures deleted, counted from the end of start. Only the difference between
 * two moments says something.
 */
let texturesLeft = 0;
let renderer: PixiRenderer;

/**
 * Has to run before any other function here, as they need the adapter and the renderer it sets up.
 */
export async function start({ has3D = true } = {}): Promise<void> {
  const file = await cubeFile();
  const adapter = Object.assign(new HeadlessAdapter(), {
    createCanvas(width: number, height: number) {
      const canvas = newCanvas(width, height);
      canvases.push(canvas);
      // With no context to be had, the WebGLRenderer of the shows throws when it is made. The
      // screen doesn't come from the adapter, so the stage can still be drawn.
      if (!has3D) canvas.getContext = () => null;
      return canvas;
    },
    request: ({ address }: { address: string }) => ({
      answer: Promise.resolve({ status: address.includes(board) ? 200 : 404, content: file }),
      abort() {},
    }),
  });
  host.use(adapter);
  document.body.append(screen);
  renderer = await PixiRenderer.create(screen);
  engine.renderer = renderer;
  // A canvas gives the same context again when asked for the same kind, so the calls counted here
  // are those of the renderer.
  const card = screen.getContext('webgl2')!;
  countCalls(card, 'createTexture', () => texturesLeft++);
  countCalls(card, 'deleteTexture', () => texturesLeft--);
}

/** One unit wide and high, with its foot in the middle: 20 units of the stage. */
async function cubeFile(): Promise<ArrayBuffer> {
  const picture = newCanvas(2, 1);
  const context = picture.getContext('2d')!;
  // The index is the column: pixel 0 becomes red and pixel 1 blue, which makes the left half of
  // the board red and the right one blue.
  for (const [x, color] of [red, blue].entries()) {
    context.fillStyle = color;
    context.fillRect(x, 0, 1, 1);
  }
  const map = new CanvasTexture(picture);
  map.colorSpace = 'srgb';
  // A box is built around its middle, so it is raised by half its height to stand on its foot. The
  // material takes no light, which keeps the colours exact enough to be compared.
  const mesh = new Mesh(new BoxGeometry(1, 1, 0.1).translate(0, 0.5, 0), new MeshBasicMaterial({ map }));
  return (await new GLTFExporter().parseAsync(new Group().add(mesh), { binary: true })) as ArrayBuffer;
}

/**
 * Waits until the show has told that it is complete. Nothing else ends the loop, so showNothing
 * relies on this event for missing files too.
 */
async function showBoard(parent = box(stage, 0, 0, 100, 100, white), url = board): Promise<Show3D> {
  const show = new Show3D(parent, 50, 80, 0, 0, false, 0);
  let isThere = false;
  show.once('complete', null, () => {
    isThere = true;
  });
  show.updateShow(url);
  while (!isThere) await nextFrame();
  // One more frame, so that the model is also drawn and not only there.
  await nextFrame();
  return show;
}

async function nextFrame(): Promise<void> {
  stage.step();
  // Lets promises and events that are due go ahead between two frames.
  await new Promise((resolve) => setTimeout(resolve));
}

/** Canvases can only be read in the frame that has drawn on them. */
function look(seen: Seen): string[] {
  renderer.redraw();
  stage.step();
  return differences(screen, seen);
}

/** Colours that are wrong, by what they show. */
export async function lookAround(): Promise<Record<string, string[]>> {
  const parent = box(stage, 0, 0, 100, 100, white);
  const show = await showBoard(parent);
  // Added to the stage after the parent, so it covers the foot of the board from 75 to 80.
  box(stage, 0, 75, 100, 5, green);
  const found: Record<string, string[]> = {};
  // Each change builds on what the former ones have left, so the order of the calls below matters.
  const after = (name: string, change: () => void, seen: Seen) => {
    change();
    found[name] = look(seen);
  };
  // With its foot at 50, 80 and 20 units a side, the board reaches from 40 to 60 across and from
  // 60 to 80 down. The points lie 3 units to either side of its edges, and 5 above it.
  const middle = { '37,70': white, '43,70': red, '57,70': blue, '63,70': white, '50,55': white };
  after('it lies above its parent and below what comes later', () => {}, { ...middle, '43,77': green });
  // A point x, y of the parent now lies at 2x - 50, 2y - 40. The board thus reaches from 30 to 70
  // across and starts at 80, while the green strip stays where it was, since it belongs to the
  // stage.
  after('it moves and grows with its parent', () => parent.pos(-50, -40).scale(2), {
    '28,90': white,
    '32,90': red,
    '68,90': blue,
    '72,90': white,
    '50,78': green,
    '32,84': red,
  });
  // The white box goes as well, which leaves the black ground.
  after('it is hidden with its parent', () => Object.assign(parent, { visible: false }), { '32,90': '#000000' });
  Object.assign(parent, { visible: true }).pos(0, 0).scale(1);
  // Seen from its edge the board is 0.1 thick, 2 units of the stage, so both points miss it.
  after('it turns', () => show.rotateActor(0, 90), { '43,70': white, '57,70': white });
  show.rotateActor(0, 0);
  // Red weighs 0.3086, and 0.3086 × 255 is about 79, which is 4f.
  after('it is grey', () => Object.assign(show, { gray: true }), { '43,70': '#4f4f4f' });
  // Half red over white keeps 255 for red and leaves about 128, which is 80, for the others.
  after('it lets others shine through', () => Object.assign(show, { gray: false, apha: 0.5 }), {
    '43,70': '#ff8080',
  });
  after('it ends with its parent', () => parent.destroy(), { '43,70': '#000000' });
  stage.destroyChildren();
  return found;
}

/** What is wrong while the card has forgotten everything, and after that. */
export async function loseContext(): Promise<string[][]> {
  await showBoard();
  // The show has just been made, so the newest canvas is taken for the one of the shows.
  const context = canvases.at(-1)!.getContext('webgl2')!;
  const extension = context.getExtension('WEBGL_lose_context')!;
  extension.loseContext();
  await nextFrame();
  await nextFrame();
  const without = look({ '43,70': white });
  extension.restoreContext();
  // The event comes later than the call, so listening now is early enough. The renderer of three
  // has listened since it was made and is told first.
  await new Promise((resolve) => canvases.at(-1)!.addEventListener('webglcontextrestored', resolve, { once: true }));
  await nextFrame();
  await nextFrame();
  const again = look({ '43,70': red });
  stage.destroyChildren();
  return [without, again];
}

/** Textures of the stage and living contexts of shows that are left behind. */
export async function countLeft(times: number): Promise<{ textures: number; contexts: number }> {
  const open = async () => {
    await showBoard();
    stage.destroyChildren();
    await nextFrame();
  };
  // The first round isn't counted, since some textures may be made once and then kept.
  await open();
  const before = texturesLeft;
  for (let time = 0; time < times; time++) await open();
  // A canvas that is used for 2D gives null here and doesn't count.
  const contexts = canvases.filter((canvas) => canvas.getContext('webgl2')?.isContextLost() === false);
  return { textures: texturesLeft - before, contexts: contexts.length };
}

/** Shows of what can't be had leave everything else as it is. */
export async function showNothing(url = board): Promise<string[]> {
  await showBoard(undefined, url);
  // The white box of the parent has to be seen where the left half of the board would be.
  const found = look({ '43,70': white });
  stage.destroyChildren();
  return found;
}
