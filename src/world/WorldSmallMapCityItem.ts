import { UrlConfig } from '#core/UrlConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import type { Point } from '#engine/geom/Point';
import { WorldSmallCityItemUI } from '#res/worldScene/WorldSmallCityItemUI';
import type { TiledCityVo } from './TiledCityVo.ts';

const pictureScale = 0.26;
const swordsScale = 0.5;
/** The side whose colour is used for all enemies. */
const others = 1;
const { QUALITY_RED, QUALITY_GREEN, QUALITY_PURPLE, QUALITY_ORANGE, QUALITY_GOLD, QUALITY_BLUE } = ColorUtil;
/** The colours of names and flags by side: others, the player's own, then one for each further legion. */
const nameColors = [QUALITY_RED, QUALITY_GREEN, QUALITY_PURPLE, QUALITY_ORANGE, QUALITY_GOLD, QUALITY_BLUE];
const colorOf = (side: number) => (side > 0 ? ColorUtil.qualityOnPicture(nameColors[side - 1]) : ColorUtil.WHITE);

/** A city on a small map. */
export class WorldSmallMapCityItem extends WorldSmallCityItemUI {
  private city!: TiledCityVo;

  constructor(city: TiledCityVo, { x, y }: Point) {
    super(city);
    this.pos(x, y);
    this.update();
  }

  protected override initData(city: TiledCityVo): void {
    this.city = city;
  }

  protected override initUI(): void {
    const { imgCity, city } = this;
    imgCity.scale(pictureScale);
    imgCity.skin = `${UrlConfig.BASE_WORLD_MAP_TILED_RES_URL}${city.cityCfg.model}.png`;
  }

  /** Whose it is, and whether it is fought for, may change while one looks. */
  update(): void {
    const { side, isOpen, isHidden, news, cityName } = this.city;
    this.visible = !isHidden;
    this.imgCity.gray = !isOpen;
    this.txtName.color = colorOf(news?.isHostile ? others : side);
    this.txtName.text = news?.name || cityName;
    this.boxFlag.visible = side > 0;
    this.boxFlag.x = -this.txtName.textWidth / 2 - this.boxFlag.width;
    this.imgFlag.skin = `worldMap/flag_bg${side}.png`;
    this.txtFlag.text = news?.flag ?? '';
    this.showFight(news?.isFought ?? false);
  }

  private showFight(isFought: boolean): void {
    if (isFought === this.effect.numChildren > 0) return;
    if (isFought) this.ShowEffect('jian', this.effect, true).scale(swordsScale);
    else this.effect.destroyChildren();
  }
}
