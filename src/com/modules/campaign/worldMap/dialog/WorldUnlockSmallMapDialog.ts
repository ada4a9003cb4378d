import { GameConst } from '#core/constants/GameConst';
import { UrlConfig } from '#core/UrlConfig';
import { ease } from '#engine/core/ease';
import { Tween } from '#engine/core/Tween';
import { WorldUnlockSmallMapDialogUI } from '#res/worldScene/WorldUnlockSmallMapDialogUI';
import { landUrl } from '#world/LandPicture';
import { drawFrame, frameOf, SmallMap } from '#world/SmallMap';
import { TiledMapVo } from '#world/TiledMapVo';
import { GuaJiDataCenter } from '../../guaJi/GuaJiDataCenter.ts';
import { SceneOverAnimation } from '../SceneOverAnimation.ts';

const frameMs = 800;
const zoomMs = 1000;
const smokeMs = 200;
/** The dialog closes after this time even if the smoke doesn't come. */
const latestMs = 1200;
const frameSize = 120;

/** Shows where on the land the next chapter lies: the eye closes in on its city, and smoke takes over. */
export class WorldUnlockSmallMapDialog extends WorldUnlockSmallMapDialogUI {
  private land!: SmallMap;

  protected override initData(): void {
    this.resName = [UrlConfig.WORLD_MAP_RES, landUrl(GameConst.MATCH_MAP_WORLD), SceneOverAnimation.picture];
    this.isTopDialog = true;
  }

  override onOpen(): void {
    this.layLand();
    const { curChapter } = GuaJiDataCenter.instance;
    const city = this.land.placeOf(curChapter);
    if (!city) {
      console.error(`The map has no city for chapter ${curChapter}`);
      this.leave();
      return;
    }
    this.land.pivot(city.x, city.y);
    this.placeLand();
    const { relativeWidth: width, relativeHeight: height } = this;
    const frame = this.container.addChild(frameOf(width, height));
    const follow = () => drawFrame(frame, frame.width, frame.height).pivot(frame.width / 2, frame.height / 2);
    follow().pos(width / 2, height / 2);
    const goal = { x: this.land.x, y: this.land.y, width: frameSize, height: frameSize };
    const onComplete = () => {
      frame.visible = false;
      this.zoom();
    };
    Tween.to(frame, goal, frameMs, { ease: ease.quadInOut, onUpdate: follow, onComplete });
  }

  /** Shows the land so large that it covers the whole window. */
  private layLand(): void {
    const map = new TiledMapVo(GameConst.MATCH_MAP_WORLD);
    const { truewidth, trueheight } = map.nowMapCfg;
    const leastHeight = (this.relativeWidth * trueheight) / truewidth;
    this.container.x = this.offsetX;
    this.land = this.container.addChild(new SmallMap(map, Math.max(this.relativeHeight, leastHeight)));
  }

  private zoom(): void {
    const goal = { scaleX: this.land.mapRate, scaleY: this.land.mapRate };
    Tween.to(this.land, goal, zoomMs, { ease: ease.quadIn, onUpdate: () => this.placeLand() });
    this.timer.once(smokeMs, this, this.leave);
  }

  /** Moves the land so that the city stands in the middle, as far as its edges stay outside the window. */
  private placeLand(): void {
    const { land } = this;
    const along = (window: number, length: number, pivot: number, scale: number) => {
      if (pivot * scale < window / 2) return pivot * scale;
      const behind = (length - pivot) * scale;
      return behind < window / 2 ? window - behind : window / 2;
    };
    land.pos(
      along(this.relativeWidth, land.width, land.pivotX, land.scaleX),
      along(this.relativeHeight, land.height, land.pivotY, land.scaleY),
    );
  }

  private leave(): void {
    this.timer.once(latestMs, this, this.close);
    SceneOverAnimation.Show(() => {
      this.close();
      SceneOverAnimation.Next();
    });
  }
}
