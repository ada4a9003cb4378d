import { live } from '#engine/core/live';
import { createStage } from '#engine/display/Stage';
import { engine } from '#engine/Engine';
import { BrowserAdapter } from '#engine/platform/BrowserAdapter';
import { host } from '#engine/platform/host';
import { PixiRenderer } from '#engine/render/PixiRenderer';
import { Bitmap } from '#engine/resource/Bitmap';
import { Texture } from '#engine/resource/Texture';
import { Button } from '#engine/ui/Button';
import { Dialog } from '#engine/ui/Dialog';
import { addDialogs } from '#engine/ui/DialogManager';
import { Image } from '#engine/ui/Image';
import { Label } from '#engine/ui/Label';
import { measure } from './compare.ts';
import { leftSince } from './leftBehind.ts';

const rows = 15;

let picture: Texture;

/** 60 nodes: in each row a picture, two texts and a button. */
class LargeDialog extends Dialog {
  protected override createChildren(): void {
    this.size(600, 1200);
    for (let row = 0; row < rows; row++) {
      const image = new Image();
      image.texture = picture;
      const button = new Button();
      button.on('click', this, this.close);
      button.timer.loop(1000, this, this.refresh);
      const nodes = [image, new Label(`第${row}名`), new Label(`${row * 1000}万`), button];
      nodes.forEach((node, place) => {
        this.addChild(node).pos(place * 150, row * 80);
      });
    }
  }

  private refresh(): void {}
}

export interface DialogFigures {
  /** Milliseconds to open the dialog, draw it and close it again. */
  ms: number;
  /** What exists after all of this that didn't exist before. */
  left: Record<string, number>;
}

/** Opens and closes a dialog again and again. Runs in a browser. */
export async function openDialogs(times: number): Promise<DialogFigures> {
  const canvas = document.body.appendChild(document.createElement('canvas'));
  host.use(new BrowserAdapter());
  const stage = createStage(720, 1280);
  engine.renderer = await PixiRenderer.create(canvas);
  picture = new Texture(new Bitmap(document.createElement('canvas')));
  addDialogs(stage);
  const textures = countTextures(canvas.getContext('webgl2')!);
  const openAndClose = () => {
    const dialog = new LargeDialog();
    dialog.popup();
    stage.step();
    dialog.close();
    stage.step();
  };

  // Once before counting: what all dialogs share is made now.
  openAndClose();
  const before = { ...live, textures: textures.count };
  const ms = measure(openAndClose, times);
  return { ms, left: leftSince(before, { ...live, textures: textures.count }) };
}

function countTextures(gl: WebGL2RenderingContext): { count: number } {
  const textures = { count: 0 };
  const { createTexture, deleteTexture } = gl;
  gl.createTexture = () => {
    textures.count++;
    return createTexture.call(gl);
  };
  gl.deleteTexture = (texture) => {
    textures.count--;
    deleteTexture.call(gl, texture);
  };
  return textures;
}
