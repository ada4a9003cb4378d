import type { Sprite } from '#engine/display/Sprite';
import { Rectangle } from '#engine/geom/Rectangle';
import { TiledCityItemUI } from '#res/worldScene/TiledCityItemUI';
import type { CCAnimation } from '#ui/animation/CCAnimation';
import type { CityMarker, CityRow } from './mapRules.ts';

/** The least size of names on the screen, as long as they needn't be larger than `largestName` on the map. */
const leastNameScale = 0.8;
const largestName = 2;
const nameAbovePictureFoot = 20;
/** Where a sign over the walls can be tapped, seen from its middle. */
const signArea = new Rectangle(-45, -45, 90, 90);
/**
 * The numbers of tiles under a city's walls that have a ring of their own. Others take the largest, and capitals
 * enlarge it.
 */
const rings = [1, 4, 6, 9];
const capital = { tiles: 16, ringScale: 1.5 };

interface CityOnMap<Row extends CityRow = CityRow> {
  city: Row;
  picture: Sprite;
}

/** Stands over a city of a map: its name, and what happens there. Each kind of map adds what else its cities show. */
export class TiledCityItem<Row extends CityRow = CityRow> extends TiledCityItemUI implements CityMarker {
  protected cfg!: Row;
  protected imgCity!: Sprite;
  private ring!: CCAnimation | null;

  constructor(place: CityOnMap<Row>) {
    super(place);
  }

  protected override initData({ city, picture }: CityOnMap<Row>): void {
    this.cfg = city;
    this.imgCity = picture;
    this.ring = null;
    this.pos(picture.width / 2, picture.height - nameAbovePictureFoot);
  }

  protected override initUI(): void {
    this.txtName.text = this.cfg.name;
    this.effectTop.y = -this.imgCity.height;
    this.effectCenter.y = -this.imgCity.height / 2;
  }

  protected override addClick(): void {
    for (const target of [this.imgCity, this.boxName, this.effectTop]) this.addOnClick(this, target, this.onTap);
  }

  protected onTap(): void {}

  /** The colour of whoever holds the city; 0 for nobody. */
  set side(value: number) {
    this.cityNameBg.skin = `worldMap/city_name_bg_${value}.png`;
  }

  /** Names stay readable when the land becomes small. */
  onMapScaleChange(scale: number): void {
    this.boxName.scale(Math.min(largestName, Math.max(leastNameScale, scale) / scale));
  }

  // ---- what happens there ----

  /** Shows a sign over the walls. Whoever taps on it means the city. */
  protected showSign(name: string, y = 0): void {
    const sign = this.ShowEffect(name, this.effectTop, true, 0, y);
    sign.hitArea = signArea;
    sign.mouseEnabled = true;
  }

  /** Swords are crossed over it, and fire is laid. */
  setWarEffect(): void {
    this.showSign('jian');
    this.ShowEffect('chengchihuo', this.effectCenter, true);
  }

  cleanEffect(): void {
    this.effectTop.destroyChildren();
    this.effectCenter.destroyChildren();
  }

  // ---- the chosen one ----

  showChoose(): void {
    const tiles = this.cfg.cityshow.split('|').length;
    const size = rings.find((count) => count === tiles) ?? rings.at(-1)!;
    if (!this.ring) {
      this.ring = this.ShowEffect(`chengchixuanzhong_${size}`, this, true, 0, -this.imgCity.height / 6);
      if (tiles === capital.tiles) this.ring.scale(capital.ringScale);
      this.setChildIndex(this.ring, 0);
    }
    this.ring.visible = true;
  }

  updateShow(): void {
    if (this.ring) this.ring.visible = false;
  }
}
