import type { Sprite } from '#engine/display/Sprite';
import type { Point } from '#engine/geom/Point';
import type { CityMarker, CityNews, CityRow, MapRules } from './mapRules.ts';

/** Markers of cities that come into sight together are made some frames apart. */
const leastFrames = 2;
const moreFrames = 12;

/** A city of a map: its row, its place, and once the map is shown its picture with a marker over it. */
export class TiledCityVo<Row extends CityRow = CityRow> {
  readonly cityCfg: Row;
  /** Where the roads to it end. */
  tile: Point;
  truePos: Point;
  citySprite: Sprite | null = null;
  cityShow: CityMarker | null = null;
  private readonly rules: MapRules<Row>;
  private markers: Sprite | null = null;
  private mapScale = 1;

  constructor(cityCfg: Row, rules: MapRules<Row>, tile: Point, truePos: Point) {
    this.cityCfg = cityCfg;
    this.rules = rules;
    this.tile = tile;
    this.truePos = truePos;
  }

  get id(): number {
    return this.cityCfg.id;
  }

  get cityName(): string {
    return this.cityCfg.name;
  }

  /** Whose it is: 0 nobody's, 1 others', 2 the player's own. */
  get side(): number {
    return this.rules.sideOf?.(this.cityCfg) ?? 0;
  }

  get news(): CityNews | null {
    return this.rules.newsOf?.(this.cityCfg) ?? null;
  }

  /** No fog lies over it. */
  get isOpen(): boolean {
    return this.rules.isNoShowMiwu(this.cityCfg);
  }

  /** Takes its place on the map that is shown. The marker stands on a layer of its own, above the fog. */
  stand(tile: Point, truePos: Point, picture: Sprite, markers: Sprite): void {
    this.tile = tile;
    this.truePos = truePos;
    this.citySprite = picture;
    this.markers = markers;
  }

  /** Hides the city or shows it again, with all that belongs to it. */
  set alpha(value: number) {
    if (this.citySprite) this.citySprite.alpha = value;
    if (this.cityShow) this.cityShow.alpha = value;
  }

  /** It doesn't exist for players, on none of the maps. */
  get isHidden(): boolean {
    return this.citySprite?.alpha === 0;
  }

  // ---- the marker ----

  /** Soon after the city has come into sight it has its marker. */
  showWithin(mapScale: number): void {
    const { citySprite: picture, cityShow: marker } = this;
    if (mapScale !== this.mapScale) marker?.onMapScaleChange?.(mapScale);
    this.mapScale = mapScale;
    if (!picture) return;
    if (marker) marker.visible = picture.visible;
    else if (picture.visible && !picture.timer.getHandler(this, this.showCityShow)) {
      picture.timer.frameOnce(leastFrames + Math.floor(Math.random() * moreFrames), this, this.showCityShow);
    }
  }

  /** The marker, made now if there is none yet. */
  showCityShow(): CityMarker | null {
    const { citySprite: picture, markers, rules } = this;
    if (this.cityShow || !picture || !markers || !rules.createMarker) return this.cityShow;
    const marker = rules.createMarker(this.cityCfg, picture);
    this.cityShow = marker;
    markers.addChild(marker).pos(picture.x + marker.x, picture.y + marker.y);
    marker.alpha = picture.alpha;
    marker.visible = picture.visible;
    marker.onMapScaleChange?.(this.mapScale);
    return marker;
  }

  updateShow(): void {
    this.cityShow?.updateShow?.();
  }
}
