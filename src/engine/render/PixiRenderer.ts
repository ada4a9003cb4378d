import 'pixi.js/filters';
import 'pixi.js/unsafe-eval';
import './PieceBatcher.ts';
import { Container, Ticker, WebGLRenderer } from 'pixi.js';
import { Change, changedNodes } from '../display/changes.ts';
import type { Stage } from '../display/Stage.ts';
import type { Renderer } from '../Engine.ts';
import { useHostInLibrary } from './libraryHost.ts';
import { type NodeView, viewOf } from './NodeView.ts';
import { screen } from './screen.ts';
import { texts } from './texts.ts';

/**
 * Draws the stage with PixiJS. It follows the node tree: each frame it brings the counterparts of changed nodes up to
 * date, and draws only if there were any.
 */
export class PixiRenderer implements Renderer {
  private readonly pixi: WebGLRenderer;
  private readonly root = new Container();

  private constructor(pixi: WebGLRenderer) {
    this.pixi = pixi;
    // The graphics card may forget everything, for example while a phone's page is in the background.
    pixi.runners.contextChange.add({ contextChange: () => this.redraw() });
  }

  /** Draws on the given canvas, which shows the whole stage and nothing else. */
  static async create(canvas: HTMLCanvasElement): Promise<PixiRenderer> {
    useHostInLibrary();
    // Some hosts never tell of a lost context, and their canvases have nothing to listen to.
    canvas.addEventListener ??= () => {};
    // The library must not run a clock of its own: its housekeeping is done after our frames.
    Ticker.system.autoStart = false;
    Ticker.system.stop();
    const pixi = new WebGLRenderer();
    await pixi.init({ canvas, backgroundColor: '#000000', skipExtensionImports: true });
    // Without a graphics card each pixel reads all pictures of its batch: with 32 of them a frame takes twice as long.
    pixi.limits.maxBatchableTextures = Math.min(pixi.limits.maxBatchableTextures, 8);
    return new PixiRenderer(pixi);
  }

  /** Pixels of the canvas for each unit of the stage. */
  get resolution(): number {
    return screen.resolution;
  }

  set resolution(value: number) {
    if (value === screen.resolution) return;
    screen.resolution = value;
    texts.refresh();
    this.redraw();
  }

  render(stage: Stage): void {
    if (this.pixi.context.isLost) return;
    this.fit(stage);
    this.follow(stage);
    if (screen.lostPicture) this.gatherAnew();
    if (!screen.isStale) return;
    screen.isStale = false;
    texts.draw();
    this.pixi.render({ container: this.root });
    Ticker.system.update();
  }

  /** Draws the next frame even if no node has changed. */
  redraw(): void {
    screen.isStale = true;
  }

  private fit({ width, height }: Stage): void {
    const { screen: shown, resolution } = this.pixi;
    if (shown.width === width && shown.height === height && resolution === screen.resolution) return;
    this.pixi.resize(width, height, screen.resolution);
    this.redraw();
  }

  private follow(stage: Stage): void {
    const stageView = viewOf(stage);
    if (stageView.parent !== this.root) this.show(stageView);
    if (changedNodes.length === 0) return;
    for (const node of changedNodes) {
      const view = node.$drawn as NodeView | null;
      const changes = node.$changes;
      node.$changes = 0;
      if (!view) continue;
      // What happens within hidden screens changes nothing that can be seen.
      if (view.isSeen || changes & Change.Look) this.redraw();
      view.follow(changes);
    }
    changedNodes.length = 0;
  }

  private gatherAnew(): void {
    screen.lostPicture = false;
    this.root._markStructureAsChanged();
    this.redraw();
  }

  private show(view: NodeView): void {
    this.root.removeChildren();
    this.root.addChild(view);
    this.redraw();
  }
}
