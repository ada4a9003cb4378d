import { GameValues } from '#core/GameValues';
import { GlobalConfig } from '#core/GlobalConfig';
import { UrlConfig } from '#core/UrlConfig';
import { EventType } from '#engine/core/EventType';
import { engine } from '#engine/Engine';
import { pictures } from '#engine/resource/pictures';
import type { Dialog } from '#engine/ui/Dialog';
import { Image } from '#engine/ui/Image';

/** What a dialog stands on: the image `bgimg` of its scene, and the ground that every panel may have. */
export class DialogGround {
  /** The picture is on its way: what lies below the dialog stays in sight. */
  isMissing = false;
  private readonly dialog: Dialog;
  private next = '';
  private found: Image | null | undefined;
  private common: Image | null = null;

  constructor(dialog: Dialog) {
    this.dialog = dialog;
  }

  get image(): Image | null {
    if (this.found === undefined) {
      const child = this.dialog.getChildByName('bgimg') ?? (this.dialog as { bgimg?: unknown }).bgimg;
      this.found = child instanceof Image ? child : null;
    }
    return this.found;
  }

  get isCommonShown(): boolean {
    return this.common?.visible ?? false;
  }

  /** Returns whether it had to be made. */
  showCommon(isShown: boolean): boolean {
    if (isShown === this.isCommonShown) return false;
    const isNew = this.common === null;
    this.common ??= this.dialog.addChildAt(createCommonGround(), 0);
    this.common.visible = isShown;
    this.fitCommon();
    return isNew;
  }

  /** Makes the common ground as wide as the design, or wider where phones are higher than the picture. */
  fitCommon(): void {
    const { height } = commonSize;
    this.common?.scale(Math.max(1.5, engine.stage.height / GlobalConfig.uiScale / height));
  }

  load(url: string, onLoaded: () => void): void {
    const { image } = this;
    if (!image) return;
    this.isMissing = true;
    const end = () => {
      this.isMissing = false;
      onLoaded();
    };
    image.once(EventType.LOADED, this.dialog, () => {
      this.centre();
      end();
    });
    image.skin = url;
    // Without any ground the dialog couldn't be told from what lies below it.
    pictures.load(url, this, (picture) => {
      if (picture || this.dialog.destroyed) return;
      this.showCommon(true);
      end();
    });
  }

  /** Another ground takes the place of this one as soon as it has come: until then, nothing would lie there. */
  change(url: string): void {
    pictures.cancel(this, this.takeNext);
    this.next = url;
    if (pictures.find(url)) this.takeNext();
    else pictures.load(url, this, this.takeNext);
  }

  private takeNext(): void {
    const image = this.dialog.destroyed ? null : this.image;
    if (!image) return;
    image.skin = this.next;
    this.centre();
  }

  centre(): void {
    const { dialog, image } = this;
    if (!image) return;
    GlobalConfig.centerBackGroundImageForDialog(dialog, image);
    if (GlobalConfig.isYeGame && GameValues.isYegameMaxBg(dialog)) coverStage(image);
  }
}

/** The wide layout has windows of all shapes, and nothing may show beside the picture. */
export function coverStage(ground: Image): void {
  const { width, height } = engine.stage;
  ground.scale(Math.max(width / ground.width, height / ground.height) / GlobalConfig.uiScale);
}

const commonSize = { width: 480, height: 1173 };

function createCommonGround(): Image {
  const image = new Image();
  Object.assign(image, { centerX: 0, centerY: 0 });
  image.sizeGrid = '0,0,0,0,1';
  image.size(commonSize.width, commonSize.height);
  image.skin = UrlConfig.PANEL_BG_URL;
  return image;
}
