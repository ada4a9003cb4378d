import { GameValues } from '#core/GameValues';
import { GlobalConfig } from '#core/GlobalConfig';
import { UrlConfig } from '#core/UrlConfig';
import { engine } from '#engine/Engine';
import { Button } from '#engine/ui/Button';
import { Dialog } from '#engine/ui/Dialog';
import { Image } from '#engine/ui/Image';
import { Label } from '#engine/ui/Label';

interface Decorated extends Dialog {
  readonly isFullScreen: boolean;
  readonly topIns?: unknown;
  getbgImage(): Image | null;
}

const side = UrlConfig.getResCommon('side.png');
const veil = 'common2/grayMask.png';
const belowTopBar = 76;

// ---- debug title ----

/** Debug builds name each dialog by its class. */
export function addDebugTitle(dialog: Dialog): void {
  const { name } = dialog.constructor;
  if (!GlobalConfig.IsDebug || name.startsWith('Menu')) return;
  const title = new Label(name);
  title.name = 'dialogName';
  title.color = '#00FF7F';
  title.bold = true;
  title.stroke = 3;
  title.strokeColor = '#000000';
  title.fontSize = 24;
  title.width = 720;
  title.align = 'center';
  title.zOrder = 1000;
  title.y = dialog.height >= 1100 ? 150 : -30;
  dialog.addChild(title);
}

// ---- wide layout ----

/** In the wide layout a dialog stands in the middle of the stage: it gets sides, a larger ground or veils around it. */
export function addWideDecorations(dialog: Decorated): void {
  if (GameValues.isYegamePanel(dialog) ?? isPage(dialog)) {
    showSides(dialog);
    // Dims what lies beside the page, as it can't be used until the page closes.
    dialog.isModal = true;
  }
  if (GameValues.isYegameOverMask(dialog)) showVeilsBeside(dialog);
  alignWayBack(dialog);
}

/**
 * Whether the dialog gets sides: it has a ground, or fills the screen and its ground is still loading. Places, such as
 * maps, fill the whole window instead.
 */
function isPage(dialog: Decorated): boolean {
  const ground = dialog.getbgImage();
  return Boolean(ground?.visible && ground.skin) || (dialog.isFullScreen && !GameValues.isPlace(dialog));
}

/**
 * In the wide layout the top bar is lower than the design's header, so back arrows move up to right below it. Dialogs
 * with a title bar have a back button there, and hide the arrow.
 */
function alignWayBack(dialog: Decorated): void {
  const button = dialog.getChildByName(Dialog.CLOSE);
  const isArrow = button instanceof Button && button.skin === `${UrlConfig.COMMON_PATH}btn_back.png`;
  if (isArrow && (button.top ?? 0) > belowTopBar) button.top = belowTopBar;
  if (isArrow && dialog.topIns) button.visible = false;
}

function showSides(dialog: Dialog): void {
  for (const [name, x, direction] of [
    ['leftside', -16, 1],
    ['rightside', dialog.width + 16, -1],
  ] as const) {
    const image = childImage(dialog, name, side);
    image.sizeGrid = '0,0,0,0,1';
    image.height = dialog.height;
    image.scaleX = direction;
    image.x = x;
  }
}

function showVeilsBeside(dialog: Dialog): void {
  const { width } = engine.stage;
  for (const [name, x] of [
    ['leftveil', -dialog.x],
    ['rightveil', dialog.width],
  ] as const) {
    const image = childImage(dialog, name, veil);
    image.sizeGrid = '20,23,22,16';
    image.size((width - dialog.width) / 2, width);
    image.x = x;
  }
}

/** The dialog's picture of that name: a dialog that opens again keeps the one it has. */
function childImage(dialog: Dialog, name: string, skin: string): Image {
  const found = dialog.getChildByName(name);
  if (found instanceof Image) return found;
  const image = dialog.addChild(new Image(skin));
  image.name = name;
  return image;
}
